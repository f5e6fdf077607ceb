import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { animateTo } from './animateTo';
import type { MovingProps } from './MovingView';
import { SET_DOWN_FROM, SET_DOWN_MS } from './presenceTimes';
import { prefersReducedMotionSync } from './reducedMotion';

/** Sets a view down in its place, from a little above it, each time that what it shows changes. */
export function useSetDown(shown: unknown): MovingProps {
  const [height] = useState(() => new Animated.Value(0));
  const last = useRef(shown);
  useEffect(() => {
    if (last.current === shown) return undefined;
    last.current = shown;
    if (prefersReducedMotionSync()) return undefined;
    height.setValue(-SET_DOWN_FROM);
    return animateTo(height, 0, SET_DOWN_MS);
  }, [height, shown]);
  return { style: { transform: [{ translateY: height }] } };
}
