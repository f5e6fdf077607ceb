import { useEffect } from 'react';
import { useServerData } from '../../services/useServerData';
import { signedInUserId } from '../../store/auth.store';
import { ACHIEVEMENTS_PATH } from '../achievements/achievementsApi';
import { useLeague } from '../ranking/leagueApi';
import { pickProfileAchievements } from '../achievements/achievementRecords';
import { readAchievements } from '../achievements/readAchievements';
import { usePlayerMatchStatsStore } from '../../store/playerMatchStats.store';
import { usePlayerMatchStats } from '../../store/usePlayerMatchStats';

const isAnswered = ({ data, failure }: { data: unknown; failure: unknown }) =>
  data !== null || failure !== null;

/** A table of four that the player has left plays on, and counts when nobody tells the app. */
function useLateMatches(games: number | undefined): void {
  useEffect(() => {
    const { isConfirmed, stats, refresh } = usePlayerMatchStatsStore.getState();
    const areKnown = isConfirmed && games === stats?.games;
    if (games !== undefined && !areKnown) void refresh(signedInUserId(), true);
  }, [games]);
}

/** What the profile tells of the player's matches, league and achievements. */
export function useProfileOverview() {
  const stats = usePlayerMatchStats();
  const league = useLeague('month');
  const achievements = useServerData(isAnswered(league) ? ACHIEVEMENTS_PATH : null, readAchievements, {
    remembers: true,
    tellsOwnErrors: true,
  });
  useLateMatches(achievements.data?.stats.games);
  return {
    stats,
    /** Null until they are known; they come together with the rest. */
    figures: isAnswered(achievements) ? stats : null,
    league: {
      ...league,
      refresh: async () => {
        await league.refresh();
        await achievements.refresh();
      },
    },
    /** A few of them. */
    achievements: {
      ...achievements,
      data: achievements.data && pickProfileAchievements(achievements.data.achievements),
    },
  };
}
