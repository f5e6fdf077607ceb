import type { TournamentMyResult } from '../result/tournamentMyResult';
import { shouldRedirectFinishedTournament } from '../tournamentResult';
import { cancellationText } from '../waitingRoom/waitingRoomTexts';

/** What ends the tournament for the player: a word from the server, or how they played. Null while it goes on. */
export function outcomeOf(
  result: TournamentMyResult,
  tournamentName?: string,
): { cancellation: string } | 'result' | null {
  const { reason, refundAmount, status, unseated } = result;
  if (unseated && reason) return { cancellation: cancellationText(reason, refundAmount) };
  if (unseated || status === 'CANCELLED') {
    // The player may read it days later, on another screen.
    const what = tournamentName ? `Torneio cancelado: ${tournamentName}` : 'Este torneio foi cancelado';
    return { cancellation: cancellationText(what, refundAmount) };
  }
  return shouldRedirectFinishedTournament(result) ? 'result' : null;
}
