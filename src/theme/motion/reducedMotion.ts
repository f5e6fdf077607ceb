import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';

/** The phone answers only later; until then, things move. */
export const prefersReducedMotionSync = (): boolean => false;

export const prefersReducedMotion = (): Promise<boolean> =>
  AccessibilityInfo.isReduceMotionEnabled().catch(() => false);

export function subscribeReducedMotion(listener: (reduced: boolean) => void): () => void {
  try {
    const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', listener);
    return () => subscription.remove();
  } catch {
    return () => undefined;
  }
}

export function useReducedMotion(): boolean {
  const [reduced, setReduced] = useState(prefersReducedMotionSync);
  useEffect(() => {
    let isMounted = true;
    const unsubscribe = subscribeReducedMotion(setReduced);
    void prefersReducedMotion().then((answer) => {
      if (isMounted) setReduced(answer);
    });
    return () => {
      isMounted = false;
      unsubscribe();
    };
  }, []);
  return reduced;
}
