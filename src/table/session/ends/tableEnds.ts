import { createTimerSlot, type TimerSlot } from '../timerSlot';

export interface TableEnds {
  /** Reais; what the last state said. */
  stake: number | null;
  /** How long a player without a connection has to come back, by the last state. */
  graceSeconds: number | null;
  /** The same at free-for-all tables and at others, where no state has told it. */
  usualGraceSeconds: { ffa: number; others: number };
  /** Runs while the last tiles of a round are landing. */
  settleTimer: TimerSlot;
  bannerTimer: TimerSlot;
  resultTimer: TimerSlot;
}

export const createTableEnds = (): TableEnds => ({
  stake: null,
  graceSeconds: null,
  usualGraceSeconds: { ffa: 0, others: 0 },
  settleTimer: createTimerSlot(),
  bannerTimer: createTimerSlot(),
  resultTimer: createTimerSlot(),
});
