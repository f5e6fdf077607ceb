import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import { guardTableAnimation } from '../session/tableGuards';

/** The scale of what comes to its full size with a little swing. */
export function useSpringIn(fromScale: number, friction: number): Animated.Value {
  const [scale] = useState(() => new Animated.Value(prefersReducedMotionSync() ? 1 : fromScale));
  useEffect(
    () =>
      guardTableAnimation(() => {
        const spring = Animated.spring(scale, { toValue: 1, friction, tension: 120, useNativeDriver });
        spring.start();
        return () => spring.stop();
      }),
    [scale, friction],
  );
  return scale;
}
