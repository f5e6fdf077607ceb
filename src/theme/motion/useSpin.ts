import { useEffect, useState } from 'react';
import type { RefObject } from 'react';
import { Animated, Easing, type View, type ViewStyle } from 'react-native';
import { useNativeDriver } from './animateTo';

/** For the `MovingView` that turns. */
export interface SpinningProps {
  ref?: RefObject<View | null>;
  style?: Animated.WithAnimatedObject<ViewStyle>;
}

/** Turns a view round and round. */
export function useSpin(turnMs: number): SpinningProps {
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
