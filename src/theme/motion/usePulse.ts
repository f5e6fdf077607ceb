import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from './animateTo';
import type { MovingProps } from './MovingView';
import { FAINTEST, HALF_BEAT_MS } from './pulseTimes';
import { useReducedMotion } from './reducedMotion';

/** For what is live, or waits for the player. */
export function usePulse(isLive = true): MovingProps {
  const [opacity] = useState(() => new Animated.Value(1));
  const stands = useReducedMotion() || !isLive;
  useEffect(() => {
    if (stands) return undefined;
    const go = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: HALF_BEAT_MS, useNativeDriver });
    const loop = Animated.loop(Animated.sequence([go(FAINTEST), go(1)]));
    loop.start();
    return () => {
      loop.stop();
      opacity.setValue(1);
    };
  }, [opacity, stands]);
  return { style: { opacity } };
}
