import { useGameStore } from '../../../store/game.store';
import { useTournamentStore, waitingRoomParams } from '../../../store/tournament.store';
import type { GameTable } from '../gameTable';

/** Where the winner of a tournament's match waits for the next one. */
export function enterWaitingRoom(table: GameTable, tournamentId: string): void {
  const { activeTournament } = useTournamentStore.getState();
  useGameStore.getState().clearGame();
  table.route.leave({
    name: 'TournamentWaiting',
    params: waitingRoomParams(tournamentId, activeTournament),
  });
}
