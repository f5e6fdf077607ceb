export interface Clock {
  now: () => number;
  setTimer: (action: () => void, delayMs: number) => unknown;
  clearTimer: (timer: unknown) => void;
}

export const systemClock: Clock = {
  now: Date.now,
  setTimer: (action, delayMs) => setTimeout(action, delayMs),
  clearTimer: (timer) => clearTimeout(timer as ReturnType<typeof setTimeout>),
};
