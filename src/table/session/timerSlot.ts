import { tableTimeout } from './tableGuards';

export interface TimerSlot {
  arm: (action: () => void, delayMs: number) => void;
  cancel: () => void;
}

/** One timer at a time: arming it again forgets the earlier one. */
export function createTimerSlot(): TimerSlot {
  let timer: ReturnType<typeof tableTimeout> | undefined;
  const cancel = () => clearTimeout(timer);
  return {
    arm(action, delayMs) {
      cancel();
      timer = tableTimeout(action, delayMs);
    },
    cancel,
  };
}
