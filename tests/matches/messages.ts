import type { GameState } from '../../src/table/rules/types';

/** What a client is told to do. */
export type Order =
  | { signIn: { email: string; password: string } }
  /** Plays to the end, or gives up after so many states of the table. */
  | { play: { gameId: string; seed: number; givesUpAfter?: number } }
  | { goHome: true };

/** One state of the table as a player sees it. */
export interface Sight {
  turn: string;
  /** Scores, board, hands and what is left to draw. */
  table: string;
  /** Epoch ms; null while nobody has the turn. */
  turnEndsAt: number | null;
}

export interface Play {
  turn: string;
  tile: string;
}

/** What a client tells, as it happens. */
export type News =
  /** Signed in, or home again: nothing more comes of what was before. */
  | { isReady: true }
  | { saw: Sight }
  /** The player has put a tile on the table. */
  | { played: Play }
  /** A text in the error line. */
  | { read: string }
  | { result: { status?: string; winnerTeam: unknown } };

export const turnText = ({ roundNumber, turnCount }: Pick<GameState, 'roundNumber' | 'turnCount'>): string =>
  `${roundNumber}.${turnCount}`;

export const tableText = (game: GameState): string =>
  JSON.stringify([
    turnText(game),
    game.matchScores,
    game.board.map(({ tile, side, flipped }) => [tile, side, flipped]),
    game.players.map(({ hand }) => hand),
    game.boneyard.length,
  ]);
