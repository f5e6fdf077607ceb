import { Platform } from 'react-native';
import {
  readLocationAccess,
  readLocationPermission,
  requestLocationPermission,
} from '../../platform/location';
import { subscribeAppState } from '../../platform/appState';

interface LocationOutcome {
  /** After "blocked" only the settings of the system can grant it; "unavailable" is a check that failed. */
  status: 'granted' | 'denied_can_retry' | 'blocked' | 'unavailable';
}

/** A question of the phone covers the app at once. A browser's does not, and may wait for its answer. */
const QUESTION_LIMIT_MS = 5000;

/**
 * Some devices lose the player's answer. Whoever is back in the app has given it all the same; the next question then
 * waits behind the lost one, and never comes. Tells whether one came.
 */
async function askForLocation(): Promise<boolean> {
  let stop = () => undefined as void;
  const isBack = new Promise<boolean>((resolve) => {
    const timer = Platform.OS === 'web' ? undefined : setTimeout(resolve, QUESTION_LIMIT_MS, false);
    const unsubscribe = subscribeAppState((state) => {
      clearTimeout(timer);
      if (state === 'active') resolve(true);
    });
    stop = () => {
      clearTimeout(timer);
      unsubscribe();
    };
  });
  return Promise.race([requestLocationPermission().then(() => true), isBack]).finally(stop);
}

/** Lets the system ask the player when it still may. */
export async function ensureLocationForPlay(): Promise<LocationOutcome> {
  try {
    const before = await readLocationAccess();
    if (before !== 'askable') return { status: before };
    const hasAsked = await askForLocation();
    const after = await readLocationAccess();
    if (after !== 'askable') return { status: after };
    return { status: hasAsked ? 'denied_can_retry' : 'blocked' };
  } catch {
    return { status: 'unavailable' };
  }
}

/** Asks nobody. */
export const refreshLocationGranted = (): Promise<boolean> => readLocationPermission().catch(() => false);
