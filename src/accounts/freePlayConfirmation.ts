import { useAuthStore } from '../store/auth.store';
import type { UserRecord } from '../store/userRecord';

type MaybeUser = UserRecord | null | undefined;

/** Any one of these opens the free matches. */
export const hasFreePlayConfirmation = (user: MaybeUser): boolean =>
  user?.canPlayFree === true ||
  user?.email_verified === true ||
  user?.phone_verified === true ||
  user?.kyc_document_status === 'APPROVED';

/** What the server did not say never blocks. */
export const lacksFreePlayConfirmation = (user: MaybeUser): boolean =>
  !hasFreePlayConfirmation(user) &&
  [user?.email_verified, user?.phone_verified, user?.canPlayFree].includes(false);

/** An unfinished profile has a gate of its own. */
export const blocksFreeQueueForEmail = (user: MaybeUser): boolean =>
  user?.profile_complete !== false && lacksFreePlayConfirmation(user);

/** Asks the server again: false while the e-mail is still to be confirmed. */
export async function refreshFreePlayConfirmation(): Promise<boolean> {
  await useAuthStore.getState().refreshUser();
  return !blocksFreeQueueForEmail(useAuthStore.getState().user);
}

export const needsEmailVerification = (user: MaybeUser): boolean =>
  Boolean(user?.email?.trim()) && user?.email_verified === false;
