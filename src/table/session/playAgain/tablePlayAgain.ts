import type { QueueJoinRequest } from '../../../lobby/queueProtocol';

export interface PlayAgainAttempt {
  /** Null while it is still to be seen whether the player may play. */
  request: QueueJoinRequest | null;
  isSent: boolean;
}

export interface TablePlayAgain {
  /** Of the last press, until it has led to a game, failed or been cancelled. */
  attempt: PlayAgainAttempt | null;
  /** Set from the first search on. */
  stopFollowing: (() => void) | null;
}

export const createTablePlayAgain = (): TablePlayAgain => ({
  attempt: null,
  stopFollowing: null,
});
