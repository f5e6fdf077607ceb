import { useState, type RefObject } from 'react';
import { Animated, type View } from 'react-native';
import { animateTo, useNativeDriver } from '../../../theme/motion/animateTo';
import type { Point } from '../../board/rects';
import {
  ASIDE_MS,
  ASIDE_OPACITY,
  TILE_SETTLE_MS,
  TILE_SETTLE_SCALE,
  WINNING_SCALE,
  WINNING_SWELL,
} from '../../motion/tileTimings';

type Move = { translateX: number } | { translateY: number } | { scale: number };

/** For a view that comes to its place from somewhere else. What starts a movement returns what stops it. */
export interface Slide {
  ref?: RefObject<View | null>;
  style?: { opacity: Animated.Value; transform: Animated.WithAnimatedArray<Move> };
  /** Begins that far from the view's place. */
  slideFrom: (offset: Point, durationMs: number) => () => void;
  /** The view has just been set down. */
  settle: () => () => void;
  /** Grows once and comes back to its size. */
  swell: (durationMs: number) => () => void;
  /** Loses light beside another view, or has it back. */
  dim: (isDimmed: boolean) => () => void;
}

export function useSlide(): Slide {
  const [offset] = useState(() => new Animated.ValueXY());
  const [scale] = useState(() => new Animated.Value(1));
  const [opacity] = useState(() => new Animated.Value(1));
  return {
    style: { opacity, transform: [...offset.getTranslateTransform(), { scale }] },
    slideFrom(from, durationMs) {
      offset.setValue(from);
      const stops = [animateTo(offset.x, 0, durationMs), animateTo(offset.y, 0, durationMs)];
      return () => stops.forEach((stop) => stop());
    },
    settle() {
      scale.setValue(TILE_SETTLE_SCALE);
      return animateTo(scale, 1, TILE_SETTLE_MS);
    },
    swell(durationMs) {
      const grow = (toValue: number, share: number) =>
        Animated.timing(scale, { toValue, duration: share * durationMs, useNativeDriver });
      const motion = Animated.sequence([grow(WINNING_SCALE, WINNING_SWELL), grow(1, 1 - WINNING_SWELL)]);
      motion.start();
      return () => motion.stop();
    },
    dim: (isDimmed) => animateTo(opacity, isDimmed ? ASIDE_OPACITY : 1, ASIDE_MS),
  };
}
