import { useGameStore } from '../../../store/game.store';
import { useTournamentStore } from '../../../store/tournament.store';
import type { GameTable } from '../gameTable';

/** Where the winner of a tournament's match waits for the next one. */
export function enterWaitingRoom(table: GameTable, tournamentId: string): void {
  const { activeTournament } = useTournamentStore.getState();
  const { tournamentName, startsAt, entryFee } =
    activeTournament?.tournamentId === tournamentId
      ? activeTournament
      : { tournamentName: 'Torneio', startsAt: new Date(0).toISOString(), entryFee: 0 };
  useGameStore.getState().clearGame();
  table.route.leave({
    name: 'TournamentWaiting',
    params: { tournamentId, tournamentName, startsAt, entryFee },
  });
}
