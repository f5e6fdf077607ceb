import { useEffect } from 'react';
import { subscribeAppState } from '../../platform/appState';
import { syncSearch } from './syncSearch';

/** Looks into the server's queue whenever the player comes to the lobby, be it from another app. */
export function useQueueRestore(isFocused: boolean): void {
  useEffect(() => {
    if (!isFocused) return undefined;
    void syncSearch();
    return subscribeAppState((state) => {
      if (state === 'active') void syncSearch();
    });
  }, [isFocused]);
}
