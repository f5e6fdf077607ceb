import { routesWith } from '../navigation/routeFacts';
import { toast } from '../store/toast.store';
import { getApiErrorCode, httpStatus, SESSION_EXPIRED_MESSAGE } from './apiErrors';
import { tokensRemain } from './tokenStorage';

const SESSION_EXPIRED_TOAST_ID = 'session-expired';

export const isAuthScreen = (route: string | null | undefined): boolean =>
  routesWith('noExpiryToast').includes(route);

export function notifySessionExpired(route: string | null | undefined): void {
  if (!isAuthScreen(route)) toast.showKeyed(SESSION_EXPIRED_TOAST_ID, SESSION_EXPIRED_MESSAGE, 'error', 4000);
}

/** Whether a profile that could not be loaded means that the account is gone. */
export async function shouldLogoutForProfileError(failure: unknown): Promise<boolean> {
  const status = httpStatus(failure);
  if (status === 401) return !(await tokensRemain());
  return status === 403 || status === 404;
}

const TRANSIENT_STATUSES: readonly unknown[] = [503, 429, 408];
const FINAL_CODES: readonly unknown[] = ['SESSION_REVOKED', 'TOKEN_EXPIRED', 'INVALID_TOKEN'];

/** Whether a refresh that failed has ended the session, or only has to be tried again later. */
export async function shouldLogoutAfterRefreshFailure(failure: unknown): Promise<boolean> {
  const { staleSession, message } = (failure ?? {}) as { staleSession?: boolean; message?: string };
  const text = message ?? String(failure);
  const code = getApiErrorCode(failure);
  const status = httpStatus(failure);
  if (staleSession) return false;
  if (code === 'TEMPORARILY_UNAVAILABLE' || TRANSIENT_STATUSES.includes(status)) return false;
  if (text === 'Refresh cooldown active') return false;
  if (FINAL_CODES.includes(code) || status === 401 || status === 403 || text === 'No refresh token')
    return true;
  return !(await tokensRemain());
}
