import { useEffect, useRef } from 'react';
import { useFocusedRoute } from '../frame/useFocusedRoute';
import { currentRouteName, openRoute } from '../navigation/navigationRef';
import { useAuthStore } from '../store/auth.store';
import { useGameStore } from '../store/game.store';
import { useMatchReadyUiStore } from '../store/matchReadyUi.store';
import { useOwnTurn } from '../theme/dialogs/useOwnTurn';
import { useCelebrationStore } from './celebration.store';
import { AchievementCelebrationModal } from './achievements/AchievementCelebrationModal';

const askForNews = () =>
  useCelebrationStore
    .getState()
    .refresh()
    .catch(() => undefined);

/** Something can be new when somebody signs in, and when they leave a table. */
function useNews(accessToken: string | null, isAtTable: boolean): void {
  const wasAtTable = useRef(isAtTable);
  useEffect(() => {
    if (accessToken) void askForNews();
  }, [accessToken]);
  useEffect(() => {
    if (accessToken && wasAtTable.current && !isAtTable) void askForNews();
    wasAtTable.current = isAtTable;
  }, [accessToken, isAtTable]);
}

/** Celebrates new achievements over any screen, but never over a table or a call to one. */
export function AchievementCelebrationHost() {
  const accessToken = useAuthStore((state) => state.accessToken);
  // The screen before a table still stands for a moment once the table has been opened.
  const routes = [useFocusedRoute()?.name, currentRouteName()];
  const isAtTable = routes.includes('Game');
  const isStarting = routes.includes('Splash');
  const isCalled = useMatchReadyUiStore((state) => state.blocksOverlays);
  const isProposed = useGameStore((state) => state.matchProposal !== null);
  const pending = useCelebrationStore((state) => state.pending);
  useNews(accessToken, isAtTable);

  const isAllowed = !isStarting && !isAtTable && !isCalled && !isProposed;
  const items = useOwnTurn(isAllowed && pending.length > 0) ? pending : [];
  const close = () => useCelebrationStore.getState().markSeen(items.map(({ key }) => key));
  const view = () => {
    openRoute('Achievements', { navContext: 'perfil' });
    return close();
  };
  return <AchievementCelebrationModal items={items} onContinue={close} onView={view} />;
}
