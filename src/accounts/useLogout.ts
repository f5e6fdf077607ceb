import { useState } from 'react';
import { resetStackTo } from '../navigation/navigationRef';
import { useAuthStore } from '../store/auth.store';

/** Asks before it signs the player out. */
export function useLogout() {
  const [isAsking, setIsAsking] = useState(false);
  const [isLeaving, setIsLeaving] = useState(false);

  const leave = async () => {
    setIsLeaving(true);
    await useAuthStore
      .getState()
      .logout()
      .catch(() => undefined);
    resetStackTo('Login');
  };

  return {
    isAsking,
    isLeaving,
    ask: () => setIsAsking(true),
    // Who is already leaving can't turn back.
    cancel: () => setIsAsking(isLeaving),
    leave,
  };
}
