import { useEffect } from 'react';
import { currentAppState, subscribeAppState } from '../../platform/appState';
import { api } from '../../services/api';

const PING_INTERVAL_MS = 60_000;

/** Tells the server now and then that the player has the app open. Returns what ends it. */
function startPresencePings(): () => void {
  let lastSuccessAt = 0;
  let isPinging = false;

  async function ping(): Promise<void> {
    if (isPinging || currentAppState() !== 'active' || Date.now() - lastSuccessAt < PING_INTERVAL_MS) return;
    isPinging = true;
    try {
      await api.post('/analytics/activity', {});
      lastSuccessAt = Date.now();
    } catch {
      // The next trigger tries again.
    } finally {
      isPinging = false;
    }
  }

  const trigger = () => void ping();
  trigger();
  const timer = setInterval(trigger, PING_INTERVAL_MS);
  const unsubscribe = subscribeAppState(trigger);
  return () => {
    clearInterval(timer);
    unsubscribe();
  };
}

export function useRetentionPresence(signedIn: boolean): void {
  useEffect(() => (signedIn ? startPresencePings() : undefined), [signedIn]);
}
