import { useServerData } from '../../services/useServerData';
import { useClubCoinsStore } from '../../store/clubCoins.store';
import { ACHIEVEMENTS_PATH } from './achievementsApi';
import { useCelebrationStore } from '../celebration.store';
import type { AchievementsSnapshot } from './achievementRecords';
import { readAchievements } from './readAchievements';

/** The whole app shows the coins and celebrates what is new, so each answer goes on to it. */
function readForAll(reply: unknown, askedAtMs: number): AchievementsSnapshot {
  const snapshot = readAchievements(reply);
  useCelebrationStore.getState().setPending(snapshot.pendingCelebrations, askedAtMs);
  if (snapshot.balance !== undefined) useClubCoinsStore.getState().setBalance(snapshot.balance);
  return snapshot;
}

/** What is remembered has been read before, and goes nowhere again. */
export const useAchievements = () =>
  useServerData(ACHIEVEMENTS_PATH, readForAll, { remembers: true, tellsOwnErrors: true });
