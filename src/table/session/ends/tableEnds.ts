import { createTimerSlot, type TimerSlot } from '../timerSlot';

export interface TableEnds {
  /** Reais; what the last state said. */
  stake: number | null;
  bannerTimer: TimerSlot;
  resultTimer: TimerSlot;
}

export const createTableEnds = (): TableEnds => ({
  stake: null,
  bannerTimer: createTimerSlot(),
  resultTimer: createTimerSlot(),
});
