import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { MovingProps } from './MovingView';

/** The browser moves the view by itself. With `Animated` each frame would draw it anew. */
export function useSway(distance: number, wayMs: number): MovingProps {
  const ref = useRef<View>(null);
  useEffect(() => {
    const element = ref.current as unknown as Element;
    const motion = element.animate([{ translate: '0 0' }, { translate: `0 ${distance}px` }], {
      duration: wayMs,
      direction: 'alternate',
      easing: 'ease-in-out',
      iterations: Infinity,
    });
    return () => motion.cancel();
  }, [distance, wayMs]);
  return { ref };
}
