import { useState, type RefObject } from 'react';
import { Animated, type View } from 'react-native';
import { animateTo } from '../../../theme/motion/animateTo';
import type { Point } from '../../board/rects';
import { TILE_SETTLE_MS, TILE_SETTLE_SCALE } from '../../motion/tileTimings';

type Move = { translateX: number } | { translateY: number } | { scale: number };

/** For a view that comes to its place from somewhere else. What starts a movement returns what stops it. */
export interface Slide {
  ref?: RefObject<View | null>;
  style?: { transform: Animated.WithAnimatedArray<Move> };
  /** Begins that far from the view's place. */
  slideFrom: (offset: Point, durationMs: number) => () => void;
  /** The view has just been set down. */
  settle: () => () => void;
}

export function useSlide(): Slide {
  const [offset] = useState(() => new Animated.ValueXY());
  const [scale] = useState(() => new Animated.Value(1));
  return {
    style: { transform: [...offset.getTranslateTransform(), { scale }] },
    slideFrom(from, durationMs) {
      offset.setValue(from);
      const stops = [animateTo(offset.x, 0, durationMs), animateTo(offset.y, 0, durationMs)];
      return () => stops.forEach((stop) => stop());
    },
    settle() {
      scale.setValue(TILE_SETTLE_SCALE);
      return animateTo(scale, 1, TILE_SETTLE_MS);
    },
  };
}
