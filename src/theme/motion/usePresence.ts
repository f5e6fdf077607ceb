import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { animateTo } from './animateTo';
import type { MovingProps } from './MovingView';
import { COME_MS, LEAVE_MS, OPAQUE_MS, RISE } from './presenceTimes';
import { prefersReducedMotionSync } from './reducedMotion';

/** Brings a view in as it is mounted, and takes it away once it is no longer here. What `rises` covers something else. */
export function usePresence(isHere = true, rises = false): MovingProps {
  const [opacity] = useState(() => new Animated.Value(0));
  const [depth] = useState(() => new Animated.Value(rises && !prefersReducedMotionSync() ? RISE : 0));
  useEffect(() => {
    // What lies under a card goes after it: a card that follows finds the screen still dark.
    if (!isHere) return animateTo(opacity, 0, LEAVE_MS, rises ? undefined : Easing.in(Easing.cubic));
    const stops = [animateTo(opacity, 1, rises ? OPAQUE_MS : COME_MS), animateTo(depth, 0, COME_MS)];
    return () => stops.forEach((stop) => stop());
  }, [isHere, rises, opacity, depth]);
  return { style: { opacity, transform: [{ translateY: depth }] } };
}
