import { useEffect } from 'react';
import { currentAppState, subscribeAppState, type AppStateStatus } from '../platform/appState';
import { markAppBackground, markAppForeground } from '../services/connectionToast';

function noteAppState(state: AppStateStatus | null): void {
  if (state === 'active') markAppForeground();
  else if (state === 'background' || state === 'inactive') markAppBackground();
}

export function useConnectionToastLifecycle(): void {
  useEffect(() => {
    if (currentAppState() === 'active') markAppForeground();
    return subscribeAppState(noteAppState);
  }, []);
}
