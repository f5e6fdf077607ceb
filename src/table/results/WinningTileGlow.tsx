import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MovingView } from '../../theme/motion/MovingView';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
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

function PassingGlow({ borderRadius }: { borderRadius: number }) {
  const [durationMs] = useState(winningMomentLeftMs);
  const glow = usePassingMotion({ durationMs, opacity: SWELLING }, 0);
  return <MovingView {...glow} style={[styles.glow, { borderRadius }, glow.style]} />;
}

/** Lights up the tile on which it lies, once. The frame stays, to be found again behind the result. */
export const WinningTileGlow = ({ corner }: { corner: number }) => (
  <>
    <View testID="winning-tile-frame" style={[styles.frame, { borderRadius: corner }]} />
    {!prefersReducedMotionSync() && <PassingGlow borderRadius={corner} />}
  </>
);

const styles = StyleSheet.create({
  frame: {
    ...StyleSheet.absoluteFill,
    borderWidth: 2,
    borderColor: colors.primaryLight,
    pointerEvents: 'none',
  },
  glow: {
    ...StyleSheet.absoluteFill,
    backgroundColor: 'rgba(190,243,17,0.08)',
    boxShadow: [{ offsetX: 0, offsetY: 0, blurRadius: 14, color: 'rgba(190,243,17,0.9)' }],
    pointerEvents: 'none',
  },
});
