import { create } from 'zustand';
import { getItem, removeItem, setItem } from '../platform/storage';

export interface ActiveTournament {
  tournamentId: string;
  tournamentName: string;
  /** ISO time. */
  startsAt: string;
  /** Reais. */
  entryFee: number;
  notificationsEnabled?: boolean;
}

const ACTIVE_TOURNAMENT_KEY = 'active_tournament';

interface TournamentState {
  activeTournament: ActiveTournament | null;
  setActiveTournament: (tournament: ActiveTournament) => Promise<void>;
  clearActiveTournament: () => Promise<void>;
  setNotificationsEnabled: (enabled: boolean) => Promise<void>;
  loadFromStorage: () => Promise<void>;
}

async function readStoredTournament(): Promise<ActiveTournament | null> {
  try {
    const stored = JSON.parse((await getItem(ACTIVE_TOURNAMENT_KEY)) ?? 'null') as ActiveTournament | null;
    return stored?.tournamentId && stored.startsAt ? stored : null;
  } catch {
    return null;
  }
}

let loading: Promise<void> | null = null;

export const useTournamentStore = create<TournamentState>((set, get) => ({
  activeTournament: null,
  setActiveTournament: async (activeTournament) => {
    set({ activeTournament });
    await setItem(ACTIVE_TOURNAMENT_KEY, JSON.stringify(activeTournament)).catch(() => undefined);
  },
  clearActiveTournament: async () => {
    set({ activeTournament: null });
    await removeItem(ACTIVE_TOURNAMENT_KEY).catch(() => undefined);
  },
  setNotificationsEnabled: async (notificationsEnabled) => {
    const { activeTournament, setActiveTournament } = get();
    if (activeTournament) await setActiveTournament({ ...activeTournament, notificationsEnabled });
  },
  loadFromStorage: () => {
    loading ??= readStoredTournament()
      .then((activeTournament) => {
        if (activeTournament) set({ activeTournament });
      })
      .finally(() => {
        loading = null;
      });
    return loading;
  },
}));
