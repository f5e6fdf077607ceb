import { useSyncExternalStore } from 'react';
import { getActiveMatchGameId, subscribeActiveMatch } from './gameIdSignals';

/** Whether the player is playing at this moment. */
export const useIsMatchOn = (): boolean =>
  useSyncExternalStore(subscribeActiveMatch, getActiveMatchGameId) !== null;
