import { useEffect } from 'react';
import { useTorneiosTabSeenStore } from '../frame/torneiosTabSeen.store';
import { subscribeAppState } from '../platform/appState';
import { observeSocketEvents } from '../services/observeSocketEvents';
import { tryRefreshUser } from '../store/auth.store';
import { useTournamentCatalogStore } from './tournamentCatalog.store';

const refresh = () => void useTournamentCatalogStore.getState().refreshFromApi();

/** Keeps the list of tournaments fresh for the bottom bar's badge, and tells the badge what is no news. */
export function TournamentCatalogSyncBridge({ playerId }: { playerId: string }): null {
  useEffect(() => {
    const { bindUser } = useTorneiosTabSeenStore.getState();
    void bindUser(playerId);
    refresh();
    const stops = [
      subscribeAppState((state) => {
        if (state === 'active') refresh();
      }),
      observeSocketEvents({
        'tournament:catalog': refresh,
        'tournament:cancelled': () => {
          refresh();
          // The price of a ticket has come back.
          void tryRefreshUser();
        },
        'tournament:started': refresh,
      }),
      useTournamentCatalogStore.subscribe(({ tournaments }) => {
        void useTorneiosTabSeenStore.getState().noteCatalogSnapshot(tournaments);
      }),
    ];
    return () => {
      stops.forEach((stop) => stop());
      void bindUser(null);
    };
  }, [playerId]);
  return null;
}
