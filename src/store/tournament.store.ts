import { create } from 'zustand';
import { getItem, removeItem, setItem } from '../platform/storage';
import { asRecord, asText } from '../utils/readFields';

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
  /** With an id none but the enrolment in that tournament. */
  clearActiveTournament: (tournamentId?: string) => Promise<void>;
  setNotificationsEnabled: (enabled: boolean) => Promise<void>;
  loadFromStorage: () => Promise<void>;
}

/** From the device or the server; one without an id or a time is none. */
export function readActiveTournament(record: unknown): ActiveTournament | null {
  const { tournamentId, tournamentName, startsAt, entryFee, notificationsEnabled } = asRecord(record);
  if (!asText(tournamentId) || !asText(startsAt)) return null;
  return {
    tournamentId: String(tournamentId),
    tournamentName: asText(tournamentName) ?? '',
    startsAt: String(startsAt),
    entryFee: Number(entryFee) || 0,
    ...(typeof notificationsEnabled === 'boolean' && { notificationsEnabled }),
  };
}

async function readStoredTournament(): Promise<ActiveTournament | null> {
  try {
    return readActiveTournament(JSON.parse((await getItem(ACTIVE_TOURNAMENT_KEY)) ?? 'null'));
  } catch {
    return null;
  }
}

/** What to open a waiting room with: the enrolment as the device holds it, or the id alone. */
export const waitingRoomParams = (
  tournamentId: string,
  held: ActiveTournament | null,
): ActiveTournament | { tournamentId: string } =>
  held?.tournamentId === tournamentId ? held : { tournamentId };

let loading: Promise<void> | null = null;

export const useTournamentStore = create<TournamentState>((set, get) => ({
  activeTournament: null,
  setActiveTournament: async (activeTournament) => {
    set({ activeTournament });
    await setItem(ACTIVE_TOURNAMENT_KEY, JSON.stringify(activeTournament)).catch(() => undefined);
  },
  clearActiveTournament: async (tournamentId) => {
    if (tournamentId && get().activeTournament?.tournamentId !== tournamentId) return;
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
