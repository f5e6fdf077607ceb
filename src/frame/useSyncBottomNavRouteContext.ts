import { useEffect } from 'react';
import type { NavContext } from '../navigation/routes';
import { useBottomNavStore } from './bottomNav.store';

/** Keeps the tab lit that the screen was reached from. */
export function useSyncBottomNavRouteContext(route: { params?: NavContext }): void {
  const navContext = route.params?.navContext;
  useEffect(() => {
    if (navContext) useBottomNavStore.getState().setContextTab(navContext);
  }, [navContext]);
}
