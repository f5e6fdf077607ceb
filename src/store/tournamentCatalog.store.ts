import { create } from 'zustand';
import { api } from '../services/api';
import { onPlayerChange, signedInUserId } from './auth.store';
import { readTournamentCatalog, type TournamentRecord } from './tournamentRecord';

interface TournamentCatalogState {
  /** Those that the player may see. */
  tournaments: readonly TournamentRecord[];
  setTournaments: (tournaments: readonly TournamentRecord[]) => void;
  /** Keeps the list through a failure, and tells nobody of it. */
  refreshFromApi: () => Promise<void>;
}

const NOTHING = { tournaments: [] };

/** What the bottom bar's badge and the lobby's tab know of the tournaments. */
export const useTournamentCatalogStore = create<TournamentCatalogState>((set) => ({
  ...NOTHING,
  setTournaments: (tournaments) => set({ tournaments }),
  refreshFromApi: async () => {
    const playerId = signedInUserId();
    try {
      const { data } = await api.get('/game/tournaments', { silentTransport: true });
      if (signedInUserId() === playerId) set({ tournaments: readTournamentCatalog(data).tournaments });
    } catch {
      // The next event or return to the app asks again.
    }
  },
}));

onPlayerChange(() => useTournamentCatalogStore.setState(NOTHING));
