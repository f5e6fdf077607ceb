import { useTournamentStore, type ActiveTournament } from '../../store/tournament.store';
import { keepIfSame } from '../../utils/keepIfSame';
import { fillEnrolment } from './waitingRoom';

/** The enrolment that the app leads back to. One in another tournament is none of the room's business. */
export function forgetEnrolment(tournamentId: string): void {
  const { activeTournament, clearActiveTournament } = useTournamentStore.getState();
  if (activeTournament?.tournamentId === tournamentId) void clearActiveTournament();
}

export function rememberEnrolment(enrolment: ActiveTournament): void {
  const { activeTournament, setActiveTournament } = useTournamentStore.getState();
  const filled = fillEnrolment(enrolment, activeTournament);
  if (keepIfSame(activeTournament, filled) !== activeTournament) void setActiveTournament(filled);
}
