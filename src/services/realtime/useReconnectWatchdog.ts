import { useEffect, useState } from 'react';
import { RECONNECT_WATCHDOG_MS } from './reconnectEpisode';

/** True once a reconnection has lasted so long that the player should be told. */
export function useReconnectWatchdog(reconnecting: boolean): boolean {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    if (!reconnecting) return undefined;
    const timer = setTimeout(() => setIsLong(true), RECONNECT_WATCHDOG_MS);
    return () => {
      clearTimeout(timer);
      setIsLong(false);
    };
  }, [reconnecting]);
  return reconnecting && isLong;
}
