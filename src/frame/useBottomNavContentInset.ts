import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { routeExists } from '../navigation/navigationRef';
import { bottomNavTotalHeight, drawnBottomNavTabs, routeShowsPersistentBottomNav } from './bottomNavRoutes';
import { useFocusedRoute } from './useFocusedRoute';

/** The room that a screen's content leaves at its end, so that the bar hides none of it. */
export function useBottomNavContentInset(extra = 0): number {
  const insets = useSafeAreaInsets();
  const route = useFocusedRoute();
  const isCovered = routeShowsPersistentBottomNav(route?.name) && drawnBottomNavTabs(routeExists).length > 0;
  return isCovered ? bottomNavTotalHeight(insets.bottom) + extra : extra;
}
