import { StyleSheet, View } from 'react-native';
import { MovingView } from '../../theme/motion/MovingView';
import { useReducedMotion } from '../../theme/motion/reducedMotion';
import { useSway } from '../../theme/motion/useSway';

const DOTS = Array.from({ length: 16 }, (_, index) => ({
  index,
  left: `${8 + ((index * 17) % 84)}%` as const,
  top: `${12 + ((index * 13) % 70)}%` as const,
  backgroundColor: index % 3 === 0 ? '#fde68a' : '#facc15',
}));

/** Those that move together are one view. */
function SwayingDots({ remainder, distance }: { remainder: number; distance: number }) {
  const sway = useSway(distance, 1600);
  return (
    <MovingView ref={sway.ref} style={[StyleSheet.absoluteFill, sway.style]}>
      {DOTS.filter(({ index }) => index % 2 === remainder).map(({ index, ...place }) => (
        <View key={index} style={[styles.dot, place]} />
      ))}
    </MovingView>
  );
}

/** Float behind the card for as long as the player looks at it. */
export const CelebrationDots = () =>
  useReducedMotion() ? null : (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.dots}>
      <SwayingDots remainder={0} distance={14} />
      <SwayingDots remainder={1} distance={-18} />
    </View>
  );

const styles = StyleSheet.create({
  dots: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  dot: { position: 'absolute', width: 7, height: 7, borderRadius: 4 },
});
