const PUBLIC_PATHS: readonly string[] = [
  '/auth/features',
  '/auth/nickname/available',
  '/auth/otp/send',
  '/auth/otp/verify',
  '/auth/login',
  '/auth/register',
  '/auth/email/verify',
  '/auth/email/change/confirm',
  '/auth/dev/login',
  '/auth/google',
  '/auth/apple',
  '/auth/oauth/phone/otp',
  '/auth/token/refresh',
  '/analytics/socket-diagnostic',
  '/auth/forgot-password',
  '/auth/reset-password',
  '/auth/account/reactivate',
  '/app/android-apk-update-notice',
];

const INLINE_HANDLED_PATHS: readonly string[] = [
  '/auth/otp',
  '/auth/forgot-password',
  '/auth/reset-password',
  '/auth/cpf/verify',
  '/auth/profile',
  '/auth/logout',
  '/auth/token/refresh',
  '/auth/login',
  '/auth/register',
  '/auth/nickname/available',
  '/auth/google',
  '/auth/apple',
  '/auth/dev/login',
  '/wallet/coupon/validate',
  '/wallet/deposit',
  '/wallet/withdraw',
  '/auth/account',
  '/auth/data-export',
  '/app/android-apk-update-notice',
  '/auth/self-exclusion',
  '/auth/email/verification/resend',
  '/auth/email/verify',
  '/auth/email/change/confirm',
  '/analytics/activity',
  '/analytics/socket-diagnostic',
  '/my-result',
  '/game/challenges',
  '/social',
  '/kyc/documents',
];

export const SOCKET_DIAGNOSTIC_PATH = '/analytics/socket-diagnostic';

const containsOneOf = (path: string, fragments: readonly string[]) =>
  fragments.some((fragment) => path.includes(fragment));

/** Paths that are called without a session, and therefore without a token. */
export const isPublicAuthPath = (path: string): boolean => containsOneOf(path, PUBLIC_PATHS);

/** Paths whose screens show their own errors. */
export const isInlineHandledApiError = (path: string): boolean => containsOneOf(path, INLINE_HANDLED_PATHS);

/** Whether a refused token on this path is worth a refresh and a second try. */
export function mayRetryWithFreshToken(path: string, method: string | undefined): boolean {
  if (path.includes('/token/refresh') || path.includes('/auth/logout') || isPublicAuthPath(path))
    return false;
  return !(method?.toLowerCase() === 'delete' && path.includes('/notifications/subscriptions'));
}
