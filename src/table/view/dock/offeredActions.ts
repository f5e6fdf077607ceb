import { tileKey } from '../../rules/legalPlays';
import type { Tile } from '../../rules/types';
import type { TableNow } from '../TableNowProvider';

export type TurnAction = 'play' | 'cancel' | 'draw' | 'pass';

/** What the player can do besides touching a tile. With a choice of places the board itself asks for one. */
export function offeredActions(
  { game, own, legalMoves, isDrawingOff, duo }: TableNow,
  selected: Tile | null,
  isMoving: boolean,
): readonly TurnAction[] {
  if (!own.isMyTurn || isMoving) return [];
  if (selected) return legalMoves.get(tileKey(selected))?.length === 1 ? ['play', 'cancel'] : ['cancel'];
  if (legalMoves.size > 0) return [];
  if (!isDrawingOff && game.boneyard.length > 0) return ['draw'];
  // The server passes a duo hand by itself.
  return duo ? [] : ['pass'];
}
