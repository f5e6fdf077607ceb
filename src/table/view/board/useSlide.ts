import { useState, type RefObject } from 'react';
import { Animated, type View } from 'react-native';
import { animateTo } from '../../../theme/animateTo';
import type { Point } from '../../board/rects';

/** For a view that comes to its place from somewhere else. */
export interface Slide {
  ref?: RefObject<View | null>;
  style?: { transform: Animated.WithAnimatedArray<{ translateX: number } | { translateY: number }> };
  /** Begins that far from the view's place. Returns what stops it. */
  slideFrom: (offset: Point, durationMs: number) => () => void;
}

export function useSlide(): Slide {
  const [offset] = useState(() => new Animated.ValueXY());
  return {
    style: { transform: offset.getTranslateTransform() },
    slideFrom(from, durationMs) {
      offset.setValue(from);
      const stops = [animateTo(offset.x, 0, durationMs), animateTo(offset.y, 0, durationMs)];
      return () => stops.forEach((stop) => stop());
    },
  };
}
