import type { GameState } from '../../rules/types';
import { GAME_STATE_SEQ_UNSET } from './seqCursor';

/** After so many states in a row that could not be applied, the screen is built anew. */
export const MAX_FAILED_APPLIES = 3;

export interface SnapshotMemory {
  last: GameState | null;
  seqCursor: number;
  highestRound: number;
  /** Where the viewer was last seen to sit. */
  ownSeat: number | null;
  /** Tiles that the server last gave the viewer's acting hand. */
  ownHandCount: number;
  rosterAskedAt: number;
  handAskedAt: number;
  failedApplies: number;
}

export const createSnapshotMemory = (): SnapshotMemory => ({
  last: null,
  seqCursor: GAME_STATE_SEQ_UNSET,
  highestRound: 0,
  ownSeat: null,
  ownHandCount: 0,
  rosterAskedAt: 0,
  handAskedAt: 0,
  failedApplies: 0,
});

/** After these the next state is taken, whatever its number. */
export function forgetSnapshotOrder(memory: SnapshotMemory): void {
  memory.last = null;
  memory.seqCursor = GAME_STATE_SEQ_UNSET;
  memory.highestRound = 0;
}
