import { remainingApiRateLimitMs } from '../services/rateLimit';

const RETRY_DELAYS_MS = [1000, 2000, 4000, 8000, 16_000];

let generation = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

/** A profile that arrives under another generation belongs to a session that is over. */
export const profileGeneration = (): number => generation;

export const clearProfileRetryTimer = (): void => clearTimeout(timer);

export function cancelProfileRetry(): void {
  generation += 1;
  clearProfileRetryTimer();
}

export function profileRetryDelayMs(
  attempt: number,
  status: number | undefined,
  rateLimitMs: number,
): number {
  const delay = RETRY_DELAYS_MS[Math.min(Math.max(attempt, 0), RETRY_DELAYS_MS.length - 1)];
  const cooldown = Number.isFinite(rateLimitMs) ? Math.max(0, rateLimitMs) : 0;
  const waitsForCooldown = status === 429 || (status === undefined && cooldown > 0);
  return waitsForCooldown ? Math.max(delay, cooldown) : delay;
}

/** After the fifth failure the store rests; the session and the remembered player stay. */
export function scheduleProfileRetry(attempt: number, status: number | undefined, retry: () => void): void {
  if (attempt >= RETRY_DELAYS_MS.length) return;
  clearProfileRetryTimer();
  const scheduledFor = generation;
  timer = setTimeout(
    () => {
      if (generation === scheduledFor) retry();
    },
    profileRetryDelayMs(attempt, status, remainingApiRateLimitMs()),
  );
}
