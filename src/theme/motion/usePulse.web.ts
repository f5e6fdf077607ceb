import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { FAINTEST, HALF_BEAT_MS } from './pulseTimes';
import { useReducedMotion } from './reducedMotion';
import type { usePulse as useNativePulse } from './usePulse';

/** The browser fades the view by itself. With `Animated` a list of live tables would be drawn anew in each frame. */
export const usePulse: typeof useNativePulse = (isLive = true) => {
  const ref = useRef<View>(null);
  const stands = useReducedMotion() || !isLive;
  useEffect(() => {
    if (stands) return undefined;
    const element = ref.current as unknown as Element;
    const motion = element.animate([{ opacity: 1 }, { opacity: FAINTEST }], {
      duration: HALF_BEAT_MS,
      direction: 'alternate',
      easing: 'ease-in-out',
      iterations: Infinity,
    });
    return () => motion.cancel();
  }, [stands]);
  return { ref };
};
