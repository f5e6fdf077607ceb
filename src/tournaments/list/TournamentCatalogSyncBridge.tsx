import { useEffect } from 'react';
import { useBottomNavStore } from '../../frame/bottomNav.store';
import { useTorneiosTabSeenStore } from '../../frame/torneiosTabSeen.store';
import { currentRouteName } from '../../navigation/navigationRef';
import { subscribeAppState } from '../../platform/appState';
import { api } from '../../services/api';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { signedInUserId, tryRefreshUser } from '../../store/auth.store';
import { readActiveTournament, useTournamentStore } from '../../store/tournament.store';
import { asRecord } from '../../utils/readFields';
import { useTournamentCatalogStore } from '../../store/tournamentCatalog.store';
import type { TournamentRecord } from '../../store/tournamentRecord';

const refresh = () => void useTournamentCatalogStore.getState().refreshFromApi();

/** The tab hears the same news, and hands its own list to the store. */
const refreshUnlessListed = () => {
  const isListed = currentRouteName() === 'Main' && useBottomNavStore.getState().lobbyTab === 'torneios';
  if (!isListed) refresh();
};

/** Of an enrolment on another device, or before the player last signed in here, the list is the first to tell. */
async function learnOfEnrolment(tournaments: readonly TournamentRecord[]): Promise<void> {
  const { getState } = useTournamentStore;
  const isEnrolled = tournaments.some((tournament) => tournament.am_enrolled && !tournament.is_in_person);
  if (!isEnrolled || getState().activeTournament) return;
  const playerId = signedInUserId();
  // The list may be older than a withdrawal.
  const { data } = await api.get('/game/tournaments/my-active', { silentTransport: true });
  const enrolment = readActiveTournament(asRecord(data).enrollment);
  if (!enrolment || getState().activeTournament || signedInUserId() !== playerId) return;
  await getState().setActiveTournament(enrolment);
  void tryRefreshUser();
}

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
        'tournament:catalog': refreshUnlessListed,
        'tournament:cancelled': () => {
          refreshUnlessListed();
          // The price of a ticket has come back.
          void tryRefreshUser();
        },
        'tournament:started': refreshUnlessListed,
      }),
      useTournamentCatalogStore.subscribe(({ tournaments }) => {
        void useTorneiosTabSeenStore.getState().noteCatalogSnapshot(tournaments);
        learnOfEnrolment(tournaments).catch(() => undefined);
      }),
    ];
    return () => {
      stops.forEach((stop) => stop());
      void bindUser(null);
    };
  }, [playerId]);
  return null;
}
