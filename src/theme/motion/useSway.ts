import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from './animateTo';
import type { MovingProps } from './MovingView';

/** Lets a view drift so many px up or down and back, on and on. */
export function useSway(distance: number, wayMs: number): MovingProps {
  const [way] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const go = (toValue: number) => Animated.timing(way, { toValue, duration: wayMs, useNativeDriver });
    const loop = Animated.loop(Animated.sequence([go(1), go(0)]));
    loop.start();
    return () => loop.stop();
  }, [way, wayMs]);
  const translateY = way.interpolate({ inputRange: [0, 1], outputRange: [0, distance] });
  return { style: { transform: [{ translateY }] } };
}
