import { getLastActiveGameSnapshot } from '../../services/activeGamePoll';
import type { GameTable } from './gameTable';

/** The states of a table don't say whether it belongs to a tournament. */
export function tournamentOfTable({ gameId }: GameTable): string | null {
  const game = getLastActiveGameSnapshot()?.game;
  return (game?.id === gameId && game.tournamentId) || null;
}
