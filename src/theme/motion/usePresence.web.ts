import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import { COME_MS, LEAVE_MS, OPAQUE_MS, RISE } from './presenceTimes';
import { prefersReducedMotionSync } from './reducedMotion';
import type { usePresence as useNativePresence } from './usePresence';

const EASE_OUT = 'cubic-bezier(0.215, 0.61, 0.355, 1)';
const EASE_IN = 'cubic-bezier(0.55, 0.055, 0.675, 0.19)';

/** Before the browser draws the view for the first time: it would flash up otherwise. */
export const usePresence: typeof useNativePresence = (isHere = true, rises = false) => {
  const ref = useRef<View>(null);
  const wasHere = useRef(false);
  useLayoutEffect(() => {
    const element = ref.current as unknown as Element;
    // What lies under a card goes after it: a card that follows finds the screen still dark.
    const easing = isHere || rises ? EASE_OUT : EASE_IN;
    const move = (frames: PropertyIndexedKeyframes, duration: number) =>
      element.animate(frames, { duration, easing, fill: isHere ? 'none' : 'forwards' });
    const motions = isHere
      ? [move({ opacity: [0, 1] }, rises ? OPAQUE_MS : COME_MS)]
      : [move({ opacity: 0 }, wasHere.current ? LEAVE_MS : 0)];
    wasHere.current = isHere;
    if (isHere && rises && !prefersReducedMotionSync())
      motions.push(move({ translate: [`0 ${RISE}px`, '0 0'] }, COME_MS));
    return () => motions.forEach((motion) => motion.cancel());
  }, [isHere, rises]);
  return { ref };
};
