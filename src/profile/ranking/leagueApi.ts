import { useServerData } from '../../services/useServerData';
import { readLeagueStanding } from './leagueStanding';

export type RankingPeriod = 'week' | 'month';

/** The signed-in player's league; without a period that of the month. Each screen says at its place when it is missing. */
export const useLeague = (period?: RankingPeriod) =>
  useServerData(`/game/me/league${period ? `?period=${period}` : ''}`, readLeagueStanding, {
    remembers: true,
    tellsOwnErrors: true,
  });
