import { useSyncExternalStore } from 'react';
import { useNow } from '../../theme/useNow';
import {
  emailResendRemainingSec,
  emailResendState,
  emailResendStatusNote,
  subscribeEmailResend,
} from './emailResendCooldown';

/** Draws its owner anew with every second of a wait, so the owner should be small. */
export function useEmailResendClock(): { remaining: number; note: string | null } {
  useSyncExternalStore(subscribeEmailResend, emailResendState);
  const remaining = emailResendRemainingSec();
  useNow(remaining > 0);
  return { remaining, note: emailResendStatusNote() };
}
