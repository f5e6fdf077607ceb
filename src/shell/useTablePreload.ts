import { useEffect } from 'react';
import { useFocusedRoute } from '../frame/useFocusedRoute';
import { preloadRoute } from './routeTable';

/** The lobby has been drawn by then, and its first requests are answered. */
const AFTER_LOBBY_MS = 1000;

/** A match begins without a warning, so its screen is fetched while the player looks around in the lobby. */
export function useTablePreload(): void {
  const isInLobby = useFocusedRoute()?.name === 'Main';
  useEffect(() => {
    if (!isInLobby) return undefined;
    const timer = setTimeout(() => preloadRoute('Game'), AFTER_LOBBY_MS);
    return () => clearTimeout(timer);
  }, [isInLobby]);
}
