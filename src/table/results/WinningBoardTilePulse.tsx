import { useEffect, useState, type ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import { BATIDA_PHASE_MS } from '../motion/roundPacing';
import { guardTableAnimation } from '../tableGuards';

/** Swells once, for as long as the moment of the winning tile lasts. */
export function WinningBoardTilePulse({ children }: { children: ReactNode }) {
  const [pulse] = useState(() => new Animated.Value(0));
  useEffect(
    () =>
      guardTableAnimation(() => {
        if (prefersReducedMotionSync()) return undefined;
        const swell = (toValue: number, share: number) =>
          Animated.timing(pulse, { toValue, duration: BATIDA_PHASE_MS.impact * share, useNativeDriver });
        const motion = Animated.sequence([swell(1, 0.45), swell(0, 0.55)]);
        motion.start();
        return () => motion.stop();
      }),
    [pulse],
  );

  const between = (from: number, to: number) =>
    pulse.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return (
    <Animated.View
      style={[styles.glow, { opacity: between(0.55, 1), transform: [{ scale: between(1, 1.07) }] }]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  glow: {
    borderRadius: 4,
    boxShadow: [{ offsetX: 0, offsetY: 0, blurRadius: 14, color: 'rgba(190,243,17,0.9)' }],
  },
});
