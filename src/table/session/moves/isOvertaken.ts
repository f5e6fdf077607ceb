import { tileKey } from '../../rules/legalPlays';
import type { GameState, Hand } from '../../rules/types';
import { resolveOwnSeat } from '../ownSeat';
import type { MoveRequest } from './moveGate';

/** What decides over a move that is on its way or was lost. */
export interface TableTurnState {
  isMyTurn: boolean;
  gameStatus: string | null;
  roundNumber: number | null;
  turnCount: number | null;
  /** That of the viewer's acting seat. */
  hand: Hand | null;
}

export function tableStateFromGameView(
  game: GameState | null,
  ownUserId: string,
  rememberedSeat: number | null,
): TableTurnState {
  const { isMyTurn, player } = resolveOwnSeat(game, ownUserId, rememberedSeat);
  return {
    isMyTurn,
    gameStatus: game?.status ?? null,
    roundNumber: game?.roundNumber ?? null,
    turnCount: game?.turnCount ?? null,
    hand: player?.hand ?? null,
  };
}

/** Whether the table has moved on, so that there is no answer left to wait for. */
export function isOvertaken(move: MoveRequest, table: TableTurnState): boolean {
  const { tile, roundNumber = table.roundNumber, turnCount = table.turnCount } = move;
  const { isMyTurn, gameStatus, hand } = table;
  // The next hand can hold the same tile.
  const isSameTurn = roundNumber === table.roundNumber && turnCount === table.turnCount;
  const isHeld = !hand || hand.some((held) => held && tileKey(held) === tileKey(tile));
  return !isSameTurn || !isMyTurn || gameStatus !== 'playing' || !isHeld;
}
