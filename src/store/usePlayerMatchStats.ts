import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useAuthStore } from './auth.store';
import { levelFromMatchStats } from '../utils/playerLevel';
import { NO_MATCHES, usePlayerMatchStatsStore } from './playerMatchStats.store';

const ASK_AGAIN_AFTER_MS = 45_000;

/** When a screen last had an answer, whichever it was: they all share the numbers. */
let answeredAt = 0;

async function load(userId: string | undefined): Promise<void> {
  const stats = await usePlayerMatchStatsStore.getState().refresh(userId ?? null);
  if (stats) answeredAt = Date.now();
}

function useStatsLoading(): void {
  const userId = useAuthStore(({ user }) => user?.id);
  useEffect(() => void load(userId), [userId]);
  useFocusEffect(
    useCallback(() => {
      if (Date.now() - answeredAt > ASK_AGAIN_AFTER_MS) void load(userId);
    }, [userId]),
  );
}

/** What the signed-in player has played. */
export function usePlayerMatchStats() {
  useStatsLoading();
  const stats = usePlayerMatchStatsStore((state) => state.stats) ?? NO_MATCHES;
  const loading = usePlayerMatchStatsStore((state) => state.loading);
  return { ...stats, loading };
}

/** Null until the server has told of the player's matches. */
export function usePlayerLevel(): number | null {
  useStatsLoading();
  return usePlayerMatchStatsStore(({ stats, isConfirmed }) =>
    stats && isConfirmed ? levelFromMatchStats(stats.games, stats.wins) : null,
  );
}
