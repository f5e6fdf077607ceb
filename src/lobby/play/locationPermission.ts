import {
  readLocationAccess,
  readLocationPermission,
  requestLocationPermission,
} from '../../platform/location';

interface LocationOutcome {
  /** After "blocked" only the settings of the system can grant it; "unavailable" is a check that failed. */
  status: 'granted' | 'denied_can_retry' | 'blocked' | 'unavailable';
}

/** Lets the system ask the player when it still may. */
export async function ensureLocationForPlay(): Promise<LocationOutcome> {
  try {
    const before = await readLocationAccess();
    if (before !== 'askable') return { status: before };
    await requestLocationPermission();
    const after = await readLocationAccess();
    return { status: after === 'askable' ? 'denied_can_retry' : after };
  } catch {
    return { status: 'unavailable' };
  }
}

/** Asks nobody. */
export const refreshLocationGranted = (): Promise<boolean> => readLocationPermission().catch(() => false);
