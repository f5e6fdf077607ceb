import { create } from 'zustand';
import { api } from '../services/api';
import { onPlayerChange } from './auth.store';
import { asRecord } from '../utils/readFields';

export interface MatchStats {
  games: number;
  wins: number;
  /** Wins in a row up to now. */
  streak: number;
  /** Percent, as the server counts it. */
  winRate: number;
}

const NO_MATCHES: MatchStats = { games: 0, wins: 0, streak: 0, winRate: 0 };

interface PlayerMatchStatsState {
  /** Whose numbers are held. */
  userId: string | null;
  stats: MatchStats | null;
  /** False while zeros stand in for an answer that never came. */
  isConfirmed: boolean;
  inflight: Promise<MatchStats> | null;
  /** Asks the server only for what is not known yet, unless forced. Never rejects. */
  refresh: (userId: string | null, force?: boolean) => Promise<MatchStats | null>;
  /** Forgets the numbers, and the question that is on its way. */
  invalidate: () => void;
}

const numberFrom = (value: unknown) => (Number.isFinite(Number(value)) ? Number(value) : 0);

async function fetchStats(): Promise<MatchStats> {
  // Shown on every screen's top bar, so a failure is not worth a word.
  const { data } = await api.get('/game/me/stats', { tellsOwnErrors: true, silentTransport: true });
  const { games, wins, streak, winRate } = asRecord(data);
  return {
    games: numberFrom(games),
    wins: numberFrom(wins),
    streak: numberFrom(streak),
    winRate: numberFrom(winRate),
  };
}

export const usePlayerMatchStatsStore = create<PlayerMatchStatsState>((set, get) => ({
  userId: null,
  stats: null,
  isConfirmed: false,
  inflight: null,
  refresh: async (userId, force = false) => {
    if (!userId) return null;
    const held = get();
    const known = held.userId === userId ? held.stats : null;
    if (known && held.isConfirmed && !force) return known;
    if (held.inflight) return held.inflight;

    const request: Promise<MatchStats> = fetchStats()
      .then((stats) => ({ stats, isConfirmed: true }))
      .catch(() => ({ stats: known ?? NO_MATCHES, isConfirmed: known !== null && held.isConfirmed }))
      .then((answer) => {
        const { inflight } = get();
        if (inflight === request) set({ userId, ...answer, inflight: null });
        return answer.stats;
      });
    set({ inflight: request });
    return request;
  },
  invalidate: () => set({ userId: null, stats: null, inflight: null }),
}));

onPlayerChange(() => usePlayerMatchStatsStore.getState().invalidate());

/** A match has just been counted: what was asked before it does not know of it. */
export function bumpPlayerMatchStatsAfterGame(userId?: string): Promise<MatchStats | null> {
  const { userId: heldId, invalidate, refresh } = usePlayerMatchStatsStore.getState();
  invalidate();
  return refresh(userId || heldId, true);
}
