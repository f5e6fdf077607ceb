import { useRef } from 'react';
import type { View } from 'react-native';
import { SLOWING_CSS, TILE_SETTLE_MS, TILE_SETTLE_SCALE } from '../../motion/tileTimings';
import type { Slide } from './useSlide';

/** The browser moves the view by itself. With `Animated` each frame would draw all tiles of the board anew. */
export function useSlide(): Slide {
  const ref = useRef<View>(null);
  const move = (way: Keyframe[], duration: number) => {
    const motion = (ref.current as unknown as Element).animate(way, { duration, easing: SLOWING_CSS });
    return () => motion.cancel();
  };
  return {
    ref,
    slideFrom: ({ x, y }, durationMs) =>
      move([{ translate: `${x}px ${y}px` }, { translate: 'none' }], durationMs),
    settle: () => move([{ scale: TILE_SETTLE_SCALE }, { scale: 1 }], TILE_SETTLE_MS),
  };
}
