import { canonicalTileKey } from '../../board/tileKeys';
import { tileKey } from '../../rules/legalPlays';
import type { BoardSide, Tile } from '../../rules/types';

/** What makes two moves the same one. */
interface Move {
  gameId: string;
  /** As the hand holds it. */
  tile: Tile;
  side: BoardSide;
  flipped: boolean;
  /** Of the table that the player saw. */
  roundNumber?: number;
  turnCount?: number;
}

/** The payload of "game:move". */
export interface MoveRequest extends Move {
  /** Stays with a move that is sent again: the server plays it once. */
  clientMoveId: string;
  /** The hand that plays, at a duo table. */
  seat?: number;
  /** How often the server has left it without an answer, and the app has sent it again. */
  autoResends?: number;
}

/** Lets one move at a time on its way, and remembers the last one that was never answered. */
export interface PendingGameMoveGate {
  get: () => MoveRequest | null;
  isPending: () => boolean;
  /** The unanswered move: lost, or played without our knowing. */
  peekTimeoutIntent: () => MoveRequest | null;
  forgetTimeoutIntentUnlessTile: (tile: Tile | null) => void;
  /** False while another move is on its way. */
  tryBegin: (move: MoveRequest) => boolean;
  /**
   * False when the gate has let go of that move before. A connection that drops takes the answer with it, which says
   * nothing of the server.
   */
  finish: (clientMoveId: string, kind?: 'ack' | 'timeout' | 'drop') => boolean;
  clear: () => void;
  /** The id for a move: that of the unanswered one when it is the same. */
  reuseOrMint: (move: Move, mint: () => string) => string;
}

const sameMoveFingerprint = (a: Move, b: Move): boolean =>
  a.gameId === b.gameId &&
  tileKey(a.tile) === tileKey(b.tile) &&
  a.side === b.side &&
  a.flipped === b.flipped &&
  a.roundNumber === b.roundNumber &&
  a.turnCount === b.turnCount;

export function createPendingGameMoveGate(): PendingGameMoveGate {
  let pending: MoveRequest | null = null;
  let unanswered: MoveRequest | null = null;
  return {
    get: () => pending,
    isPending: () => pending !== null,
    peekTimeoutIntent: () => unanswered,
    forgetTimeoutIntentUnlessTile(tile) {
      const isItsTile = tile && unanswered && canonicalTileKey(tile) === canonicalTileKey(unanswered.tile);
      if (!isItsTile) unanswered = null;
    },
    tryBegin(move) {
      if (pending) return false;
      pending = move;
      unanswered = null;
      return true;
    },
    finish(clientMoveId, kind = 'ack') {
      if (pending?.clientMoveId !== clientMoveId) return false;
      const { autoResends = 0 } = pending;
      const sentAgain = { ...pending, autoResends: autoResends + 1 };
      unanswered = { ack: null, drop: pending, timeout: sentAgain }[kind];
      pending = null;
      return true;
    },
    clear() {
      pending = null;
      unanswered = null;
    },
    reuseOrMint: (move, mint) =>
      unanswered && sameMoveFingerprint(unanswered, move) ? unanswered.clientMoveId : mint(),
  };
}
