import { create } from 'zustand';
import { getItem, setItem } from '../platform/storage';
import { catalogMaxCreatedAtMs, type BadgeTournament } from './model/torneiosBadgeRules';

interface TorneiosTabSeenState {
  userId: string | null;
  /** Whether the marker is known; until then nothing counts as new. */
  hydrated: boolean;
  /** Creation time of the newest tournament the player has seen in the list. */
  lastSeenCreatedAtMs: number;
  bindUser: (userId: string | null | undefined) => Promise<void>;
  /** The first list a player ever gets holds no news. */
  noteCatalogSnapshot: (tournaments: readonly BadgeTournament[]) => Promise<void>;
  markTorneiosTabOpened: (tournaments: readonly BadgeTournament[]) => Promise<void>;
}

const storageKey = (userId: string) => `torneios_tab_seen_v1:${userId}` as const;

async function readMarker(userId: string): Promise<number | null> {
  try {
    const stored = JSON.parse((await getItem(storageKey(userId))) ?? 'null') as {
      lastSeenCreatedAtMs?: unknown;
    } | null;
    const marker = Number(stored?.lastSeenCreatedAtMs ?? NaN);
    return Number.isFinite(marker) ? marker : null;
  } catch {
    return null;
  }
}

export const useTorneiosTabSeenStore = create<TorneiosTabSeenState>((set, get) => {
  let binding: Promise<void> = Promise.resolve();

  async function bind(userId: string | null): Promise<void> {
    if (get().userId === userId && get().hydrated) return;
    set({ userId, hydrated: userId === null, lastSeenCreatedAtMs: 0 });
    const marker = userId && (await readMarker(userId));
    if (typeof marker === 'number') set({ lastSeenCreatedAtMs: marker, hydrated: true });
  }

  async function remember(userId: string, lastSeenCreatedAtMs: number): Promise<void> {
    set({ lastSeenCreatedAtMs, hydrated: true });
    await setItem(storageKey(userId), JSON.stringify({ lastSeenCreatedAtMs })).catch(() => undefined);
  }

  return {
    userId: null,
    hydrated: false,
    lastSeenCreatedAtMs: 0,
    bindUser: (userId) => {
      binding = binding.then(() => bind(userId || null));
      return binding;
    },
    noteCatalogSnapshot: async (tournaments) => {
      await binding;
      const { userId, hydrated } = get();
      if (userId && !hydrated) await remember(userId, catalogMaxCreatedAtMs(tournaments));
    },
    markTorneiosTabOpened: async (tournaments) => {
      await binding;
      const { userId, hydrated, lastSeenCreatedAtMs } = get();
      const newest = Math.max(lastSeenCreatedAtMs, catalogMaxCreatedAtMs(tournaments));
      if (userId && (!hydrated || newest !== lastSeenCreatedAtMs)) await remember(userId, newest);
    },
  };
});
