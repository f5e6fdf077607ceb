import { useEffect } from 'react';
import { useFocusedRoute } from '../frame/useFocusedRoute';
import type { RouteName } from '../navigation/routes';
import { preloadRoute } from './routeTable';

/** The screen has been drawn by then, and its first requests are answered. */
const AFTER_SCREEN_MS = 1000;

/** Where the player goes from a screen, at times without a warning: a match just begins. */
const NEXT_SCREENS: Partial<Record<RouteName, readonly RouteName[]>> = {
  Login: ['Register', 'ForgotPassword', 'LegacyPhoneLogin'],
  Main: ['Game', 'TournamentWaiting'],
  TournamentWaiting: ['Game', 'TournamentResult'],
};

/** Fetches the next screens while the player looks around in the shown one. */
export function useNextScreens(): void {
  const route = useFocusedRoute()?.name as RouteName | undefined;
  useEffect(() => {
    const next = route && NEXT_SCREENS[route];
    if (!next) return undefined;
    const timer = setTimeout(() => next.forEach(preloadRoute), AFTER_SCREEN_MS);
    return () => clearTimeout(timer);
  }, [route]);
}
