import { useAuthStore } from '../../src/store/auth.store';
import { useGameStore } from '../../src/store/game.store';
import { normalizeGameState } from '../../src/table/rules/normalizeGameState';
import type { GameSnapshot, Tile } from '../../src/table/rules/types';
import { createGameTable, type GameTable } from '../../src/table/session/gameTable';

const NOTHING = () => undefined;

/** A table of two in play: the viewer has the turn and this hand. */
export function tableOnTurn(hand: readonly Tile[], snapshot: GameSnapshot = {}): GameTable {
  const players = [
    { userId: 'me', seat: 0, team: 1, hand },
    { userId: 'other', seat: 1, team: 2, hand: [null, null] },
  ];
  const game = normalizeGameState({ id: 'g1', mode: 'INDIVIDUAL_1V1', players, ...snapshot });
  useAuthStore.setState({ user: { id: 'me' } as never });
  useGameStore.setState({ currentGame: game, selectedTile: null });
  const route = {
    onRetryTable: NOTHING,
    onStateRecovery: NOTHING,
    onStateApplied: NOTHING,
    leave: NOTHING,
  };
  return createGameTable({ gameId: game.id, route });
}
