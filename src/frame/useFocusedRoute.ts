import { useSyncExternalStore } from 'react';
import { navigationRef } from '../navigation/navigationRef';

const subscribe = (listener: () => void) => navigationRef.addListener('state', listener);
const focusedRoute = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined);

/** The screen on top, for what stands beside the navigator; none until the navigator is ready. */
export const useFocusedRoute = () => useSyncExternalStore(subscribe, focusedRoute, focusedRoute);
