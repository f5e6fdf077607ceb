import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import { COME_MS } from './presenceTimes';
import { prefersReducedMotionSync } from './reducedMotion';
import type { useGlide as useNativeGlide } from './useGlide';

export const useGlide: typeof useNativeGlide = (x, from = x) => {
  const ref = useRef<View>(null);
  const former = useRef(from);
  useLayoutEffect(() => {
    const way = former.current - x;
    former.current = x;
    if (way === 0 || prefersReducedMotionSync()) return undefined;
    const motion = (ref.current as unknown as Element).animate(
      { translate: [`${way}px 0`, '0 0'] },
      { duration: COME_MS, easing: 'cubic-bezier(0.215, 0.61, 0.355, 1)' },
    );
    return () => motion.cancel();
  }, [x]);
  return { ref, style: { transform: [{ translateX: x }] } };
};
