import { useEffect, useRef } from 'react';
import { useFocusedRoute } from '../frame/useFocusedRoute';
import { useTurnToSpeak } from '../frame/useTurnToSpeak';
import { currentRouteName, openRoute } from '../navigation/navigationRef';
import { useAuthStore } from '../store/auth.store';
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
  const isAtTable = [useFocusedRoute()?.name, currentRouteName()].includes('Game');
  const pending = useCelebrationStore((state) => state.pending);
  useNews(accessToken, isAtTable);

  const items = useTurnToSpeak(pending.length > 0, 'noPrize') ? pending : [];
  const close = () => useCelebrationStore.getState().markSeen(items.map(({ key }) => key));
  const view = () => {
    openRoute('Achievements', { navContext: 'perfil' });
    return close();
  };
  return <AchievementCelebrationModal items={items} onContinue={close} onView={view} />;
}
