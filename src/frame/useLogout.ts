import { useState } from 'react';
import { signOut } from './signOut';

/** Asks before it signs the player out. */
export function useLogout() {
  const [isAsking, setIsAsking] = useState(false);
  const [isLeaving, setIsLeaving] = useState(false);

  const leave = async () => {
    setIsLeaving(true);
    await signOut();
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
