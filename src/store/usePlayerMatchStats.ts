import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { subscribeNetworkRestored } from '../platform/networkState';
import { useAuthStore } from './auth.store';
import { levelFromMatchStats } from '../utils/playerLevel';
import { usePlayerMatchStatsStore, type MatchStats } from './playerMatchStats.store';

const ASK_AGAIN_AFTER_MS = 45_000;

/** When a screen last had an answer, whichever it was: they all share the numbers. */
let answeredAt = 0;

async function load(userId: string | undefined): Promise<void> {
  await usePlayerMatchStatsStore.getState().refresh(userId ?? null);
  if (usePlayerMatchStatsStore.getState().isConfirmed) answeredAt = Date.now();
}

function useStatsLoading(): void {
  const userId = useAuthStore(({ user }) => user?.id);
  useEffect(() => {
    void load(userId);
    return subscribeNetworkRestored(() => void load(userId));
  }, [userId]);
  useFocusEffect(
    useCallback(() => {
      if (Date.now() - answeredAt > ASK_AGAIN_AFTER_MS) void load(userId);
    }, [userId]),
  );
}

/** What the signed-in player has played; null until the server has told it. */
export function usePlayerMatchStats(): MatchStats | null {
  useStatsLoading();
  return usePlayerMatchStatsStore(({ stats, isConfirmed }) => (isConfirmed ? stats : null));
}

/** Null until the server has told of the player's matches. */
export function usePlayerLevel(): number | null {
  useStatsLoading();
  return usePlayerMatchStatsStore(({ stats, isConfirmed }) =>
    stats && isConfirmed ? levelFromMatchStats(stats.games, stats.wins) : null,
  );
}
