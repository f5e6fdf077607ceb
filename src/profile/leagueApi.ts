import { api } from '../services/api';
import { useServerData } from '../services/useServerData';
import { readLeagueStanding, type LeagueStanding } from './model/leagueStanding';

export type RankingPeriod = 'week' | 'month';

const leaguePath = (period?: RankingPeriod) => `/game/me/league${period ? `?period=${period}` : ''}`;

/** The signed-in player's league; without a period that of the month. */
export const fetchLeague = async (period?: RankingPeriod): Promise<LeagueStanding> =>
  readLeagueStanding((await api.get(leaguePath(period))).data);

/** The same for a screen, which asks anew each time it comes up. */
export const useLeague = (period?: RankingPeriod) => useServerData(leaguePath(period), readLeagueStanding);
