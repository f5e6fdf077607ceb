import { useSyncExternalStore } from 'react';

const query = window.matchMedia('(prefers-reduced-motion: reduce)');

export const prefersReducedMotionSync = (): boolean => query.matches;

export const prefersReducedMotion = (): Promise<boolean> => Promise.resolve(query.matches);

export function subscribeReducedMotion(listener: (reduced: boolean) => void): () => void {
  const onChange = () => listener(query.matches);
  query.addEventListener('change', onChange);
  return () => query.removeEventListener('change', onChange);
}

export const useReducedMotion = (): boolean =>
  useSyncExternalStore(subscribeReducedMotion, prefersReducedMotionSync);
