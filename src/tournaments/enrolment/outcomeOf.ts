import type { TournamentMyResult } from '../result/tournamentMyResult';
import { shouldRedirectFinishedTournament } from '../tournamentResult';
import { cancellationText } from '../waitingRoom/waitingRoomTexts';

/** What ends the tournament for the player: a word from the server, or how they played. Null while it goes on. */
export function outcomeOf(result: TournamentMyResult): { cancellation: string } | 'result' | null {
  const { reason, refundAmount, status, unseated } = result;
  if (unseated || status === 'CANCELLED')
    return {
      cancellation: cancellationText((unseated && reason) || 'Este torneio foi cancelado', refundAmount),
    };
  return shouldRedirectFinishedTournament(result) ? 'result' : null;
}
