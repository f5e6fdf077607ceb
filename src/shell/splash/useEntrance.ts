import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '../../theme/motion/animateTo';
import type { MovingProps } from '../../theme/motion/MovingView';

/** The card comes out of the launch splash. */
export function useEntrance(): MovingProps {
  const [opacity] = useState(() => new Animated.Value(0));
  const [scale] = useState(() => new Animated.Value(0.92));
  useEffect(() => {
    const entrance = Animated.parallel([
      Animated.timing(opacity, { toValue: 1, duration: 700, useNativeDriver }),
      Animated.spring(scale, { toValue: 1, friction: 6, tension: 80, useNativeDriver }),
    ]);
    entrance.start();
    return () => entrance.stop();
  }, [opacity, scale]);
  return { style: { opacity, transform: [{ scale }] } };
}
