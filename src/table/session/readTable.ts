import { useGameStore } from '../../store/game.store';
import type { GameState } from '../rules/types';
import type { GameTable } from './gameTable';
import { readOwnUserId, resolveOwnSeat, type OwnSeat } from './ownSeat';

/** The table as it is held now, with the viewer's place at it. */
export function readTable(table: GameTable): { game: GameState | null; own: OwnSeat } {
  const { currentGame } = useGameStore.getState();
  const game = currentGame?.id === table.gameId ? currentGame : null;
  return { game, own: resolveOwnSeat(game, readOwnUserId(), table.snapshots.ownSeat) };
}
