import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useNativeDriver } from './animateTo';
import type { MovingProps } from './MovingView';

/** Turns a view round and round. */
export function useSpin(turnMs: number): MovingProps {
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const spin = Animated.timing(turn, {
      toValue: 1,
      duration: turnMs,
      easing: Easing.linear,
      useNativeDriver,
    });
    const loop = Animated.loop(spin);
    loop.start();
    return () => loop.stop();
  }, [turn, turnMs]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return { style: { transform: [{ rotate }] } };
}
