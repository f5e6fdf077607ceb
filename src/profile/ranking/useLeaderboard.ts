import { useServerData } from '../../services/useServerData';
import { useLeague, type RankingPeriod } from './leagueApi';
import { readLeaderboard } from './leaderboard';

/** The ranking of a period, with the player's own league in it. */
export function useLeaderboard(period: RankingPeriod) {
  const ranking = useServerData(`/game/leaderboard?period=${period}`, readLeaderboard, {
    remembers: true,
    tellsOwnErrors: true,
  });
  const league = useLeague(period);
  // The league stands above the rows, and would push them down if it came later.
  const hasAnswers = league.data !== null || league.failure !== null;
  return {
    league,
    ranking: {
      ...ranking,
      data: hasAnswers ? ranking.data : null,
      refresh: async () => {
        await Promise.all([ranking.refresh(), league.refresh()]);
      },
    },
  };
}
