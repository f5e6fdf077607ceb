import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { useEntrance as useNativeEntrance } from './useEntrance';

/**
 * A page has been blank for long enough: the card is there at once, and only grows. The browser moves it by itself, for
 * `Animated` would come before the first text, with all its lists.
 */
export const useEntrance: typeof useNativeEntrance = () => {
  const ref = useRef<View>(null);
  useLayoutEffect(() => {
    const element = ref.current as unknown as Element;
    const motion = element.animate(
      { scale: [0.92, 1.01, 1], offset: [0, 0.6, 1] },
      { duration: 600, easing: 'ease-out' },
    );
    return () => motion.cancel();
  }, []);
  return { ref };
};
