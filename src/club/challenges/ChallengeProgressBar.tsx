/*
 * Draws a horizontal bar whose filled part widens to a share of the track. The ratio is clamped
 * first, then an effect moves one animated value towards it and the width in percent follows that
 * value, while screen readers get the final share at once.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import { CHALLENGE_COLORS } from './challengeColors';

interface ChallengeProgressBarProps {
  /** From 0 to 1; what lies outside counts as the nearer of the two. */
  ratio: number;
  height?: number;
  colors?: readonly [string, string];
}

const GROWTH_MS = 700;
const RIGHT = { x: 1, y: 0 };

/** Grows to what the player has reached. */
export function ChallengeProgressBar({
  ratio,
  height = 8,
  colors = [CHALLENGE_COLORS.turquoise, CHALLENGE_COLORS.mint],
}: ChallengeProgressBarProps) {
  // NaN passes through both clamps, and the closing || 0 turns it into an empty bar: 1.3 gives 1,
  // -0.2 gives 0 and NaN gives 0.
  const share = Math.min(1, Math.max(0, ratio)) || 0;
  const [filled] = useState(() => new Animated.Value(prefersReducedMotionSync() ? share : 0));
  useEffect(() => {
    if (prefersReducedMotionSync()) return filled.setValue(share);
    // The native driver can't animate a width, so this runs in JavaScript. When the share changes
    // midway, the cleanup stops the old run and the new one starts from the width reached so far.
    const growth = Animated.timing(filled, {
      toValue: share,
      duration: GROWTH_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    });
    growth.start();
    return () => growth.stop();
  }, [filled, share]);
  const round = { height, borderRadius: height / 2 };
  return (
    <View
      accessible
      role="progressbar"
      aria-label="Progresso"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(share * 100)}
      style={[styles.track, round]}
    >
      <Animated.View
        style={[
          styles.fill,
          round,
          { width: filled.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] }) },
        ]}
      >
        <Gradient colors={colors} end={RIGHT} start={START} style={StyleSheet.absoluteFill} />
        <View style={[styles.light, { height: Math.max(2, height * 0.35) }]} />
      </Animated.View>
    </View>
  );
}

const START = { x: 0, y: 0 };

const styles = StyleSheet.create({
  track: { overflow: 'hidden', backgroundColor: 'rgba(255,255,255,0.14)' },
  fill: { overflow: 'hidden' },
  light: {
    position: 'absolute',
    top: 1.5,
    left: 4,
    right: 4,
    borderRadius: 2,
    backgroundColor: 'rgba(255,255,255,0.32)',
  },
});
