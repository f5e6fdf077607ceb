import { useServerData } from '../services/useServerData';
import { ACHIEVEMENTS_PATH } from './achievementsApi';
import { useLeague } from './leagueApi';
import { pickProfileAchievements } from './model/achievementRecords';
import { readAchievements } from './model/readAchievements';
import { usePlayerMatchStats } from './usePlayerMatchStats';

const isAnswered = ({ data, failure }: { data: unknown; failure: unknown }) =>
  data !== null || failure !== null;

/** What the profile tells of the player's matches, league and achievements. */
export function useProfileOverview() {
  const stats = usePlayerMatchStats();
  const league = useLeague('month');
  const achievements = useServerData(isAnswered(league) ? ACHIEVEMENTS_PATH : null, readAchievements);
  return {
    stats,
    league: {
      ...league,
      refresh: async () => {
        await league.refresh();
        await achievements.refresh();
      },
    },
    achievements,
    picks: achievements.data && pickProfileAchievements(achievements.data.achievements),
    /** The figures come together with the rest. */
    isLoading: stats.loading || !isAnswered(achievements),
  };
}
