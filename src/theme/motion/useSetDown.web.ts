import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import { SET_DOWN_FROM, SET_DOWN_MS } from './presenceTimes';
import { prefersReducedMotionSync } from './reducedMotion';
import type { useSetDown as useNativeSetDown } from './useSetDown';

/** The browser moves the view, which costs nothing while it lies still. */
export const useSetDown: typeof useNativeSetDown = (shown) => {
  const ref = useRef<View>(null);
  const last = useRef(shown);
  useLayoutEffect(() => {
    if (last.current === shown) return undefined;
    last.current = shown;
    if (prefersReducedMotionSync()) return undefined;
    const element = ref.current as unknown as Element;
    const motion = element.animate([{ translate: `0 -${SET_DOWN_FROM}px` }, { translate: '0 0' }], {
      duration: SET_DOWN_MS,
      easing: 'cubic-bezier(0.215, 0.61, 0.355, 1)',
    });
    return () => motion.cancel();
  }, [shown]);
  return { ref };
};
