import { useEffect } from 'react';
import { subscribeAppState } from '../platform/appState';
import { api } from '../services/api';
import { observeSocketEvents } from '../services/observeSocketEvents';
import { asRecord } from '../utils/readFields';
import { useRoomsLockStore } from './roomsLock.store';

const { beginStatusRead, applyStatusRead, setLocked } = useRoomsLockStore.getState();

async function readLock(): Promise<void> {
  const epoch = beginStatusRead();
  const reply = await api.get('/game/rooms-lock', { tellsOwnErrors: true }).catch(() => null);
  applyStatusRead(epoch, asRecord(reply?.data).locked === true);
}

/** Follows the maintenance lock while the lobby is on screen. */
export function useRoomsGlobalLock(isFocused: boolean): void {
  useEffect(() => {
    if (!isFocused) return undefined;
    void readLock();
    const stopFollowing = observeSocketEvents({
      'rooms:global-lock': ({ locked }) => setLocked(locked === true),
      connect: () => void readLock(),
    });
    const unsubscribe = subscribeAppState((state) => {
      if (state === 'active') void readLock();
    });
    return () => {
      stopFollowing();
      unsubscribe();
    };
  }, [isFocused]);
}
