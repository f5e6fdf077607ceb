import type { Route } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { create } from 'zustand';
import { navigationRef } from '../navigation/navigationRef';

type FocusedRoute = Omit<Route<string>, 'key'>;

const subscribe = (listener: () => void) => navigationRef.addListener('state', listener);
const focusedRoute = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined);

const useLastingRoute = create<FocusedRoute | null>(() => null);

/** A page shows a screen until the next one can be drawn; what stands around it stays as long. Null ends it. */
export const letRouteLast = (route: FocusedRoute | null): void => useLastingRoute.setState(route, true);

/** The screen on top, for what stands beside the navigator; none until the navigator is ready. */
export function useFocusedRoute(): FocusedRoute | undefined {
  const focused = useSyncExternalStore(subscribe, focusedRoute, focusedRoute);
  return useLastingRoute() ?? focused;
}
