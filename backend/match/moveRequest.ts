import type { BoardEntry, Tile } from '../../src/table/rules/types';
import type { Match } from './match';
import { legalPlays } from './round';

/** As a client sent it: nothing in it is believed before the table admits it. */
export type MoveRequest = Partial<Record<string, unknown>>;

type Refusal =
  'GAME_NOT_ACTIVE' | 'NOT_PLAYING' | 'STALE_ROUND' | 'STALE_TURN' | 'NOT_YOUR_TURN' | 'MOVE_REJECTED';

export interface MoveAnswer {
  ok: boolean;
  code?: Refusal;
}

const isTile = ([a, b]: Tile, sent: unknown): boolean =>
  Array.isArray(sent) && sent.length === 2 && sent[0] === a && sent[1] === b;

/** The play of the table that the request means, or why there is none. */
export function findPlay(match: Match, playerId: string, request: MoveRequest): BoardEntry | Refusal {
  const { stage, round, roundNumber } = match;
  if (stage === 'over') return 'GAME_NOT_ACTIVE';
  if (!match.isIn(playerId)) return 'NOT_PLAYING';
  if (request.roundNumber !== roundNumber) return 'STALE_ROUND';
  if (stage === 'result' || request.turnCount !== round.turnCount) return 'STALE_TURN';
  if (!match.isTurnOf(playerId, request.seat)) return 'NOT_YOUR_TURN';
  const play = legalPlays(round).find(
    ({ tile, side, flipped }) =>
      isTile(tile, request.tile) && side === request.side && flipped === request.flipped,
  );
  return play ?? 'MOVE_REJECTED';
}
