import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { animateTo } from './animateTo';
import type { MovingProps } from './MovingView';
import { OPEN_MS } from './presenceTimes';

/** Stands on its head while it is turned. */
export function useHalfTurn(isTurned: boolean): MovingProps {
  const target = isTurned ? 1 : 0;
  const [turn] = useState(() => new Animated.Value(target));
  const last = useRef(target);
  useEffect(() => {
    if (last.current === target) return undefined;
    last.current = target;
    return animateTo(turn, target, OPEN_MS);
  }, [turn, target]);
  return {
    style: {
      transform: [{ rotate: turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '180deg'] }) }],
    },
  };
}
