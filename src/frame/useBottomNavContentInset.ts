import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { bottomNavTotalHeight, routeShowsPersistentBottomNav } from './bottomNavRoutes';
import { useFocusedRoute } from './useFocusedRoute';

/** The room that a screen's content leaves at its end, so that the bar hides none of it. */
export function useBottomNavContentInset(extra = 0): number {
  const insets = useSafeAreaInsets();
  const route = useFocusedRoute();
  return routeShowsPersistentBottomNav(route?.name) ? bottomNavTotalHeight(insets.bottom) + extra : extra;
}
