import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { animateTo } from '../../theme/motion/animateTo';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import { guardTableAnimation } from '../session/tableGuards';

/** Fades and grows a result in as it comes. */
export function useEntrance(fromScale: number, durationMs: number) {
  const [entrance] = useState(() => new Animated.Value(prefersReducedMotionSync() ? 1 : 0));
  useEffect(() => guardTableAnimation(() => animateTo(entrance, 1, durationMs)), [entrance, durationMs]);
  const scale = entrance.interpolate({ inputRange: [0, 1], outputRange: [fromScale, 1] });
  return { opacity: entrance, transform: [{ scale }] };
}
