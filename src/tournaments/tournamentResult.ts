import type { TournamentResultParams } from '../navigation/routes';
import type { TournamentMyResult } from './tournamentMyResult';

export const buildTournamentResultParams = (
  tournamentId: string,
  { champion, finalPosition, match, prizeWon, totalPlayers }: TournamentMyResult,
): TournamentResultParams => ({
  tournamentId,
  won: champion,
  prize: prizeWon,
  finalPosition: finalPosition ?? (champion ? 1 : 0),
  totalPlayers,
  endReason: match?.endReason,
});

/** Whether the tournament is over for the player. A champion's is, once the server has closed it. */
export const shouldRedirectFinishedTournament = (result: TournamentMyResult | null): boolean =>
  result !== null && (result.status === 'FINISHED' || result.eliminated);
