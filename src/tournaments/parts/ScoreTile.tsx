import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { MovingView } from '../../theme/motion/MovingView';
import { useSetDown } from '../../theme/motion/useSetDown';
import { Text } from '../../theme/Text';
import { TileGroove } from '../../theme/TileGroove';
import { ivory, shadows } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

function Half({ score, isLarge }: { score: number | null; isLarge: boolean }) {
  const motion = useSetDown(score);
  return (
    <MovingView ref={motion.ref} style={[styles.half, motion.style]}>
      <Text style={[styles.score, isLarge && styles.largeScore]}>{score ?? '–'}</Text>
    </MovingView>
  );
}

interface ScoreTileProps {
  /** Of the upper side and the lower one; null while there is none. */
  scores: readonly [number | null, number | null];
  isLarge?: boolean;
  /** Whose points they are. */
  accessibilityLabel: string;
  style?: StyleProp<ViewStyle>;
}

/** The score of a match that runs: a standing tile with one half for each side. */
export const ScoreTile = ({ scores, isLarge = false, accessibilityLabel, style }: ScoreTileProps) => (
  <View accessible accessibilityRole="image" accessibilityLabel={accessibilityLabel} style={style}>
    <IvoryTile
      edgeRight={isLarge ? 1.5 : 1}
      edgeBelow={isLarge ? 3 : 2}
      style={[styles.tile, isLarge && styles.largeTile]}
    >
      <Half score={scores[0]} isLarge={isLarge} />
      <TileGroove isAcross inset={isLarge ? 8 : 4} pinSize={isLarge ? 10 : 5} />
      <Half score={scores[1]} isLarge={isLarge} />
    </IvoryTile>
  </View>
);

const styles = StyleSheet.create({
  tile: { width: 34, height: 60, borderRadius: 6, ...shadows.tile },
  largeTile: { width: 68, height: 120, borderRadius: 11 },
  half: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  score: { color: ivory.ink, ...typeset.title, lineHeight: 30, fontVariant: ['tabular-nums'] },
  largeScore: { fontSize: 40, lineHeight: 60 },
});
