import { useNow } from './useNow';

/** Whole seconds until `time` (epoch ms). Draws its owner anew with every second, so the owner should be small. */
export function useSecondsUntil(time: number): number {
  const seconds = Math.max(0, Math.ceil((time - Date.now()) / 1000));
  useNow(seconds > 0);
  return seconds;
}
