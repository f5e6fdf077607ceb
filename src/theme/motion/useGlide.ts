import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { animateTo } from './animateTo';
import type { MovingProps } from './MovingView';
import { COME_MS } from './presenceTimes';

/**
 * Holds a view so many px to the right of where the layout has it, and lets it glide when that changes; `from` is where
 * a new one comes from. The layout stays as it is, and with it all that stands around.
 */
export function useGlide(x: number, from = x): MovingProps {
  const [way] = useState(() => new Animated.Value(from));
  useEffect(() => animateTo(way, x, COME_MS), [x, way]);
  return { style: { transform: [{ translateX: way }] } };
}
