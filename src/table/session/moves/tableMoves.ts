import type { Cancellable } from './moveAckTimeout';
import { createPendingGameMoveGate, type MoveRequest, type PendingGameMoveGate } from './moveGate';
import { createTimerSlot, type TimerSlot } from '../timerSlot';

export interface TableMoves {
  gate: PendingGameMoveGate;
  /** The server has taken it, but no state has shown it yet. */
  accepted: MoveRequest | null;
  /** What looks after a move without an answer. */
  lostMove: Cancellable | null;
  drawTimer: TimerSlot;
}

export const createTableMoves = (): TableMoves => ({
  gate: createPendingGameMoveGate(),
  accepted: null,
  lostMove: null,
  drawTimer: createTimerSlot(),
});
