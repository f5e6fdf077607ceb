import { createTimerSlot, type TimerSlot } from '../timerSlot';

export interface TableEnds {
  /** Reais; what the last state said. */
  stake: number | null;
  /** Runs while the last tiles of a round are landing. */
  settleTimer: TimerSlot;
  bannerTimer: TimerSlot;
  resultTimer: TimerSlot;
}

export const createTableEnds = (): TableEnds => ({
  stake: null,
  settleTimer: createTimerSlot(),
  bannerTimer: createTimerSlot(),
  resultTimer: createTimerSlot(),
});
