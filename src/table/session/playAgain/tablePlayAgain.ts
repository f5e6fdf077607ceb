import type { QueueJoinRequest } from '../../../lobby/queueProtocol';

export interface PlayAgainAttempt {
  id: number;
  /** Null while it is still to be seen whether the player may play. */
  request: QueueJoinRequest | null;
}

export interface TablePlayAgain {
  /** Of the last press, until it has led to a game, failed or been cancelled. */
  attempt: PlayAgainAttempt | null;
  presses: number;
  /** The last attempt that was sent. */
  emittedAttempt: { current: number | null };
  /** Set from the first search on. */
  stopFollowing: (() => void) | null;
}

export const createTablePlayAgain = (): TablePlayAgain => ({
  attempt: null,
  presses: 0,
  emittedAttempt: { current: null },
  stopFollowing: null,
});
