import { ApiError } from './errors';

/** The browser may have been handed on while the request was on its way. */
export function expectAccount(playerId: string, expectedUserId: unknown): void {
  if (playerId !== expectedUserId)
    throw new ApiError(409, 'ACCOUNT_CHANGED', 'Este navegador mudou de conta. Tente de novo.');
}
