import { fetchActiveGame, getLastActiveGameSnapshot } from '../../services/activeGamePoll';
import { tournamentOfGame } from '../../store/tournamentTable';
import type { GameTable } from './gameTable';

/** Null at a table of no tournament; undefined while nobody has told whose it is. */
export function tournamentOfTable({ gameId }: GameTable): string | null | undefined {
  const game = getLastActiveGameSnapshot()?.game;
  return tournamentOfGame(gameId) ?? (game?.id === gameId ? game.tournamentId || null : undefined);
}

/** Whoever was not called to the table may give it up before the next poll tells of it. */
export function findTournament(table: GameTable): void {
  if (tournamentOfTable(table) === undefined) fetchActiveGame().catch(() => undefined);
}
