import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { userInSelfExclusionRestrictedMode } from '../navigation/accountRestrictions';
import { useAuthStore } from '../store/auth.store';
import { useTournamentStore } from '../store/tournament.store';
import { useIsLowWindow } from '../theme/useIsLowWindow';
import {
  bottomNavTotalHeight,
  routeShowsPersistentBottomNav,
  routeShowsTournamentBar,
} from './bottomNavRoutes';
import { useFocusedRoute } from './useFocusedRoute';

/** What the tournament's bar covers above the place of the navigation, which it keeps free on every screen. */
const TOURNAMENT_BAR_ROOM = 80;

/** What the navigation covers at the end of a window, where a screen has it. */
export const useBottomNavHeight = (): number =>
  bottomNavTotalHeight(useSafeAreaInsets().bottom, useIsLowWindow());

/** None for excluded players: of all that it leads to, only the wallet is open to them. */
export function useHasBottomNav(route: string | undefined): boolean {
  const isExcluded = useAuthStore(({ user }) => userInSelfExclusionRestrictedMode(user));
  return routeShowsPersistentBottomNav(route) && !isExcluded;
}

/** For a screen that knows its route, and is not to be drawn anew when another one covers it. */
export function useInsetOnRoute(route: string | undefined, extra = 0): number {
  const isEnrolled = useTournamentStore(({ activeTournament }) => activeTournament !== null);
  const navigation = useBottomNavHeight();
  const hasNavigation = useHasBottomNav(route);
  if (isEnrolled && routeShowsTournamentBar(route)) return navigation + TOURNAMENT_BAR_ROOM + extra;
  return hasNavigation ? navigation + extra : extra;
}

/** The room that a screen's content leaves at its end, so that no bar hides any of it. */
export const useBottomNavContentInset = (extra = 0): number =>
  useInsetOnRoute(useFocusedRoute()?.name, extra);
