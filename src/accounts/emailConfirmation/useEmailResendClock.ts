import { useSyncExternalStore } from 'react';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { emailResendState, subscribeEmailResend } from './emailResendCooldown';

/** Draws its owner anew with every second of a wait, so the owner should be small. */
export function useEmailResendClock(): { remaining: number; note: string | null } {
  const { deadline, note } = useSyncExternalStore(subscribeEmailResend, emailResendState);
  return { remaining: useSecondsUntil(deadline), note };
}
