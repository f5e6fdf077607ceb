import { useEffect, useState } from 'react';
import { subscribeAppState } from '../platform/appState';

/** The device time, read anew while `running` is set and whenever the app comes back to the front. */
export function useNow(running = true, intervalMs = 1000): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (!running) return undefined;
    const read = () => setNow(Date.now());
    read();
    const timer = setInterval(read, intervalMs);
    const unsubscribe = subscribeAppState((state) => {
      if (state === 'active') read();
    });
    return () => {
      clearInterval(timer);
      unsubscribe();
    };
  }, [running, intervalMs]);
  return now;
}
