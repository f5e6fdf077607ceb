import { create } from 'zustand';
import { signedInUserId, useAuthStore } from '../store/auth.store';
import { useClubCoinsStore } from '../store/clubCoins.store';
import { useFirstInLineStore } from '../store/firstInLine.store';
import { fetchCelebrations, sendSeenAchievements } from './achievements/achievementsApi';
import { chunkKeys, type PendingCelebration } from './achievements/celebrations';
import { addSeenCelebrations, readSeenCelebrations } from './achievements/seenCelebrations';

interface CelebrationState {
  /** Unlocked achievements that wait to be celebrated. */
  pending: PendingCelebration[];
  /** Takes what the server has listed when it was asked at a time, in epoch ms. */
  setPending: (pending: readonly PendingCelebration[], askedAtMs: number) => void;
  /** Rejects when there is no answer; what was known stays. */
  refresh: () => Promise<void>;
  /** Never rejects. */
  markSeen: (keys: readonly string[]) => Promise<void>;
}

const NOTHING = { pending: [] };

const { setBalance } = useClubCoinsStore.getState();

/** What one player has closed; the next one starts anew, and answers to the former no longer count. */
const newcomer = () => ({
  /** Until when the server was being told of a key, in epoch ms; Infinity while it still is. */
  toldAt: new Map<string, number>(),
  /** Closed for good, though the server could not be told yet. */
  untold: [] as string[],
  /** The last press reached no server, and the next one is to close the celebration all the same. */
  hasFailed: false,
});
let player = newcomer();

export const useCelebrationStore = create<CelebrationState>((set, get) => {
  const drop = (keys: readonly string[]) =>
    set(({ pending }) => ({ pending: pending.filter(({ key }) => !keys.includes(key)) }));

  /** Tells the server up to the first failure, and gives the keys that it has not heard of. */
  async function tell(keys: readonly string[], isInBackground = false): Promise<string[]> {
    const teller = player;
    const playerId = signedInUserId();
    const batches = chunkKeys(keys);
    const note = (time: number) => batches.flat().forEach((key) => teller.toldAt.set(key, time));
    const told: string[] = [];
    let newBalance: number | undefined;
    note(Infinity);
    try {
      for (const batch of batches) {
        if (player !== teller) break;
        newBalance = (await sendSeenAchievements(batch, isInBackground)) ?? newBalance;
        told.push(...batch);
        await addSeenCelebrations(playerId, batch);
      }
    } catch {
      // The rest stays for the next time.
    }
    note(Date.now());
    teller.untold = teller.untold.filter((key) => !told.includes(key));
    if (player === teller) {
      drop(told);
      if (newBalance !== undefined) setBalance(newBalance);
    }
    return batches.flat().filter((key) => !told.includes(key));
  }

  return {
    ...NOTHING,
    setPending: (pending, askedAtMs) =>
      set({
        // The server may have answered before it heard that the player has closed them.
        pending: pending.filter(
          ({ key }) => !player.untold.includes(key) && !((player.toldAt.get(key) ?? 0) >= askedAtMs),
        ),
      }),
    refresh: async () => {
      const asker = player;
      await tell(asker.untold, true);
      const askedAtMs = Date.now();
      const { pending, balance } = await fetchCelebrations();
      const seen = await readSeenCelebrations(signedInUserId());
      if (player !== asker) return;
      get().setPending(
        pending.filter(({ key }) => !seen.includes(key)),
        askedAtMs,
      );
      if (balance !== undefined) setBalance(balance);
    },
    markSeen: async (keys) => {
      const marker = player;
      const left = await tell(keys);
      const closesAnyway = left.length > 0 && marker.hasFailed;
      marker.hasFailed = left.length > 0 && !closesAnyway;
      if (!closesAnyway || player !== marker) return;
      marker.untold.push(...left);
      drop(left);
    },
  };
});

useCelebrationStore.subscribe(({ pending }) =>
  useFirstInLineStore.setState({ achievements: pending.length }),
);

useAuthStore.subscribe(({ user }, { user: former }) => {
  if (!former || user?.id === former.id) return;
  player = newcomer();
  useCelebrationStore.setState(NOTHING);
});
