import type { Clock } from '../clock';

export interface ManualClock extends Clock {
  /** Lets time go by; what comes due on the way runs at its own moment. */
  advance: (ms: number) => void;
  waiting: () => number;
}

/** A clock that stands still until a test moves it. */
export function manualClock(startsAt = Date.parse('2026-03-01T12:00:00Z')): ManualClock {
  let now = startsAt;
  const timers = new Set<{ at: number; action: () => void }>();
  return {
    now: () => now,
    setTimer: (action, delayMs) => {
      const timer = { at: now + Math.max(0, delayMs), action };
      timers.add(timer);
      return timer;
    },
    clearTimer: (timer) => void timers.delete(timer as { at: number; action: () => void }),
    advance: (ms) => {
      const end = now + ms;
      for (;;) {
        const [next] = [...timers]
          .filter(({ at }) => at <= end)
          .sort((first, second) => first.at - second.at);
        if (!next) break;
        timers.delete(next);
        now = next.at;
        next.action();
      }
      now = end;
    },
    waiting: () => timers.size,
  };
}
