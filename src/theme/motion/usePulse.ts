import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from './animateTo';
import { useReducedMotion } from './reducedMotion';

const HALF_BEAT_MS = 700;

/** The opacity of what is live, or waits for the player. */
export function usePulse(isLive = true): Animated.Value {
  const [opacity] = useState(() => new Animated.Value(1));
  const stands = useReducedMotion() || !isLive;
  useEffect(() => {
    if (stands) return undefined;
    const go = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: HALF_BEAT_MS, useNativeDriver });
    const loop = Animated.loop(Animated.sequence([go(0.25), go(1)]));
    loop.start();
    return () => {
      loop.stop();
      opacity.setValue(1);
    };
  }, [opacity, stands]);
  return opacity;
}
