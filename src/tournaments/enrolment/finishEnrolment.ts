import type { TournamentResultParams } from '../../navigation/routes';
import { useTournamentStore } from '../../store/tournament.store';
import { showTournamentResult } from '../tournamentResult';

/** The tournament is over for the player: the device forgets it, and shows how it went. */
export async function finishEnrolment(result: TournamentResultParams): Promise<void> {
  await useTournamentStore.getState().clearActiveTournament();
  showTournamentResult(result);
}
