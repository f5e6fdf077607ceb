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

/** Some devices lose the player's answer. Whoever is back in the app has given it all the same. */
async function askForLocation(): Promise<void> {
  let stop = () => undefined as void;
  const isBack = new Promise<void>((resolve) => {
    stop = subscribeAppState((state) => state === 'active' && resolve());
  });
  await Promise.race([requestLocationPermission(), isBack]).finally(stop);
}

/** Lets the system ask the player when it still may. */
export async function ensureLocationForPlay(): Promise<LocationOutcome> {
  try {
    const before = await readLocationAccess();
    if (before !== 'askable') return { status: before };
    await askForLocation();
    const after = await readLocationAccess();
    return { status: after === 'askable' ? 'denied_can_retry' : after };
  } catch {
    return { status: 'unavailable' };
  }
}

/** Asks nobody. */
export const refreshLocationGranted = (): Promise<boolean> => readLocationPermission().catch(() => false);
