import { useRef } from 'react';
import type { View } from 'react-native';
import type { Slide } from './useSlide';

/** Nearly `Easing.out(Easing.cubic)`. */
const EASING = 'cubic-bezier(0.33, 1, 0.68, 1)';

/** The browser moves the view by itself. With `Animated` each frame would draw all tiles of the board anew. */
export function useSlide(): Slide {
  const ref = useRef<View>(null);
  return {
    ref,
    slideFrom({ x, y }, durationMs) {
      const element = ref.current as unknown as Element;
      const way = [{ translate: `${x}px ${y}px` }, { translate: 'none' }];
      const motion = element.animate(way, { duration: durationMs, easing: EASING });
      return () => motion.cancel();
    },
  };
}
