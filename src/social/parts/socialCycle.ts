/** Timers of more milliseconds than this fire at once. */
const LONGEST_TIMER_MS = 2_147_000_000;
export const CYCLE_RETRY_MS = 50;
const SLOWEST_CYCLE_RETRY_MS = 30_000;

interface Cycle {
  cycleEnd: string;
  serverTime: string;
}

/** By the server's clock, `elapsedMs` after it was asked. Null when an answer tells no times. */
export function socialCycleTimeLeftMs({ cycleEnd, serverTime }: Cycle, elapsedMs: number): number | null {
  const left = Date.parse(cycleEnd) - Date.parse(serverTime) - Math.max(0, elapsedMs);
  return Number.isNaN(left) ? null : left;
}

export const socialCycleTimerMs = (timeLeftMs: number): number =>
  Math.min(Math.max(timeLeftMs, 1), LONGEST_TIMER_MS);

/** A server that is late with its new day must not be asked 20 times a second by everybody. */
export const nextSocialCycleRetryMs = (retryMs: number): number =>
  Math.min(2 * retryMs, SLOWEST_CYCLE_RETRY_MS);
