import { useRef } from 'react';
import type { View } from 'react-native';
import {
  ASIDE_MS,
  ASIDE_OPACITY,
  SLOWING_CSS,
  TILE_SETTLE_MS,
  TILE_SETTLE_SCALE,
  WINNING_SCALE,
  WINNING_SWELL,
} from '../../motion/tileTimings';
import type { Slide } from './useSlide';

/** The browser moves the view by itself. With `Animated` each frame would draw all tiles of the board anew. */
export function useSlide(): Slide {
  const ref = useRef<View>(null);
  const move = (way: Keyframe[], duration: number, fill?: FillMode) => {
    const motion = (ref.current as unknown as Element).animate(way, { duration, easing: SLOWING_CSS, fill });
    return () => motion.cancel();
  };
  return {
    ref,
    slideFrom: ({ x, y }, durationMs) =>
      move([{ translate: `${x}px ${y}px` }, { translate: 'none' }], durationMs),
    settle: () => move([{ scale: TILE_SETTLE_SCALE }, { scale: 1 }], TILE_SETTLE_MS),
    swell: (durationMs) =>
      move([{ scale: 1 }, { scale: WINNING_SCALE, offset: WINNING_SWELL }, { scale: 1 }], durationMs),
    dim: (isDimmed) =>
      isDimmed
        ? move([{ opacity: 1 }, { opacity: ASIDE_OPACITY }], ASIDE_MS, 'forwards')
        : move([{ opacity: ASIDE_OPACITY }, { opacity: 1 }], ASIDE_MS),
  };
}
