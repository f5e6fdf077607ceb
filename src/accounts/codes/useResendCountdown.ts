import { useNow } from '../../theme/useNow';

/** Whole seconds until `readyAt` (epoch ms). Draws its owner anew with every second, so the owner should be small. */
export function useResendCountdown(readyAt: number): number {
  const seconds = Math.max(0, Math.ceil((readyAt - Date.now()) / 1000));
  useNow(seconds > 0);
  return seconds;
}
