import { create } from 'zustand';
import { api } from '../services/api';
import { onPlayerChange } from '../store/auth.store';
import { lobbyCardContent } from './challenges/lobbyCardContent';
import { readClubChallenges, type ClubChallengesSnapshot } from './clubChallengeRecord';

type CelebrationId = string | number;

interface ClubChallengesState {
  /** As the server said last, without the celebrations that the player has seen. */
  view: ClubChallengesSnapshot | null;
  status: 'idle' | 'loading' | 'ready' | 'error';
  /** Epoch ms, 0 before the first answer. */
  fetchedAt: number;
  /** Celebrations that this device has shown. */
  acked: readonly CelebrationId[];
  /** Asks the server, unless its last answer is still fresh. */
  refresh: (options?: { force?: boolean }) => Promise<void>;
  acknowledge: (ids: readonly CelebrationId[]) => void;
  reset: () => void;
}

const FRESH_MS = 15_000;
const REMEMBERED_IDS = 40;

const NOTHING = { view: null, status: 'idle', fetchedAt: 0, acked: [] } as const;

const withoutSeen = (
  view: ClubChallengesSnapshot,
  seen: readonly CelebrationId[],
): ClubChallengesSnapshot => ({
  ...view,
  celebrations: view.celebrations.filter(({ id }) => !seen.includes(id)),
});

let inFlight: Promise<void> | null = null;

export const useClubChallengesStore = create<ClubChallengesState>((set, get) => {
  function ask(): Promise<void> {
    if (!get().view) set({ status: 'loading' });
    const asked = api
      .get('/game/me/club-challenges', { tellsOwnErrors: !get().view })
      .then(({ data }) => {
        // A reset forgets the question: its answer is the former player's.
        if (inFlight !== asked) return;
        const view = withoutSeen(readClubChallenges(data), get().acked);
        set({ view, status: 'ready', fetchedAt: Date.now() });
      })
      .catch(() => {
        if (inFlight === asked && !get().view) set({ status: 'error' });
      })
      .finally(() => {
        if (inFlight === asked) inFlight = null;
      });
    inFlight = asked;
    return asked;
  }

  return {
    ...NOTHING,
    refresh: async ({ force = false } = {}) => {
      const { fetchedAt, view } = get();
      if (inFlight) return inFlight;
      if (!force && view && Date.now() - fetchedAt < FRESH_MS) return undefined;
      return ask();
    },
    acknowledge: (ids) => {
      if (ids.length === 0) return;
      const { acked: before, view } = get();
      const acked = [...before, ...ids.filter((id) => !before.includes(id))].slice(-REMEMBERED_IDS);
      set({ acked, view: view && withoutSeen(view, ids) });
      api.post('/game/me/club-challenges/ack', { ids }).catch(() => undefined);
    },
    reset: () => {
      inFlight = null;
      set(NOTHING);
    },
  };
});

onPlayerChange(useClubChallengesStore.getState().reset);

/** The lobby has a card of it, or holds its place until the challenges are known. */
export const mayHaveLobbyCard = ({ status, view }: ClubChallengesState): boolean =>
  view ? lobbyCardContent(view) !== null : status !== 'error';
