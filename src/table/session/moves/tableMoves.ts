import type { Cancellable } from './moveAckTimeout';
import { createPendingGameMoveGate, type PendingGameMoveGate } from './moveGate';
import { createTimerSlot, type TimerSlot } from '../timerSlot';

export interface TableMoves {
  gate: PendingGameMoveGate;
  /** What looks after a move without an answer. */
  lostMove: Cancellable | null;
  drawTimer: TimerSlot;
}

export const createTableMoves = (): TableMoves => ({
  gate: createPendingGameMoveGate(),
  lostMove: null,
  drawTimer: createTimerSlot(),
});
