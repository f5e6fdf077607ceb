import { useEffect } from 'react';
import { useFocusedRoute } from '../frame/useFocusedRoute';
import { ROUTES } from '../navigation/routeFacts';
import type { RouteName } from '../navigation/routes';
import { preloadRoute } from './routeTable';

/** The screen has been drawn by then, and its first requests are answered. */
const AFTER_SCREEN_MS = 1000;

/** Fetches the next screens while the player looks around in the shown one. */
export function useNextScreens(): void {
  const route = useFocusedRoute()?.name as RouteName | undefined;
  useEffect(() => {
    const next = route && ROUTES[route].next;
    if (!next) return undefined;
    const timer = setTimeout(() => next.forEach(preloadRoute), AFTER_SCREEN_MS);
    return () => clearTimeout(timer);
  }, [route]);
}
