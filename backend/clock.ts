export interface Clock {
  now: () => number;
  setTimer: (action: () => void, delayMs: number) => unknown;
  clearTimer: (timer: unknown) => void;
}

export interface StoppableClock extends Clock {
  /** What waits for its time will not happen any more. */
  stop: () => void;
}

export function stoppable(clock: Clock): StoppableClock {
  const timers = new Set<unknown>();
  let isStopped = false;
  return {
    now: clock.now,
    setTimer: (action, delayMs) => {
      if (isStopped) return null;
      const timer = clock.setTimer(() => {
        timers.delete(timer);
        action();
      }, delayMs);
      timers.add(timer);
      return timer;
    },
    clearTimer: (timer) => {
      timers.delete(timer);
      clock.clearTimer(timer);
    },
    stop: () => {
      isStopped = true;
      timers.forEach(clock.clearTimer);
    },
  };
}

export const systemClock: Clock = {
  now: Date.now,
  setTimer: (action, delayMs) => setTimeout(action, delayMs),
  clearTimer: (timer) => clearTimeout(timer as ReturnType<typeof setTimeout>),
};
