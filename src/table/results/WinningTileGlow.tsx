import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { MovingView } from '../../theme/motion/MovingView';
import { colors } from '../../theme/tokens';
import type { Course } from '../motion/passingMotion';
import { WINNING_SWELL } from '../motion/tileTimings';
import { usePassingMotion } from '../motion/usePassingMotion';
import { winningMomentLeftMs } from './winningMoment';

const SWELLING: Course = [
  [0, 0],
  [WINNING_SWELL, 1],
  [1, 0],
];

/** Lights up the tile on which it lies, once. */
export function WinningTileGlow({ corner }: { corner: number }) {
  const [durationMs] = useState(winningMomentLeftMs);
  const glow = usePassingMotion({ durationMs, opacity: SWELLING }, 0);
  return (
    <MovingView
      testID="winning-tile-glow"
      {...glow}
      style={[styles.glow, { borderRadius: corner }, glow.style]}
    />
  );
}

const styles = StyleSheet.create({
  glow: {
    ...StyleSheet.absoluteFill,
    borderWidth: 2,
    borderColor: colors.primaryLight,
    backgroundColor: 'rgba(190,243,17,0.08)',
    boxShadow: [{ offsetX: 0, offsetY: 0, blurRadius: 14, color: 'rgba(190,243,17,0.9)' }],
    pointerEvents: 'none',
  },
});
