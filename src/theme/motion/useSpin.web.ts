import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { MovingProps } from './MovingView';

/** The browser turns the view by itself. With `Animated` each frame would draw it anew. */
export function useSpin(turnMs: number): MovingProps {
  const ref = useRef<View>(null);
  useEffect(() => {
    const element = ref.current as unknown as Element;
    const motion = element.animate([{ rotate: '0deg' }, { rotate: '360deg' }], {
      duration: turnMs,
      iterations: Infinity,
    });
    return () => motion.cancel();
  }, [turnMs]);
  return { ref };
}
