import { useEffect, useEffectEvent } from 'react';
import { subscribeNetworkRestored } from '../platform/networkState';
import { subscribeSocketInstance } from './realtime/socketState';

/** For what could not be loaded: tells once the service can be reached again, as long as that is awaited. */
export function useWhenLineIsBack(isAwaited: boolean, onBack: () => void): void {
  const tell = useEffectEvent(onBack);
  useEffect(() => {
    if (!isAwaited) return undefined;
    const hear = () => tell();
    let leaveSocket: (() => void) | undefined;
    const leaveInstances = subscribeSocketInstance((socket) => {
      leaveSocket?.();
      socket?.on('connect', hear);
      leaveSocket = () => socket?.off('connect', hear);
    });
    const leaveNetwork = subscribeNetworkRestored(hear);
    return () => {
      leaveInstances();
      leaveSocket?.();
      leaveNetwork();
    };
  }, [isAwaited]);
}
