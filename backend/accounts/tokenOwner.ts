import { ApiError, sessionRefused } from '../http/errors';
import type { Service } from '../service';
import type { Account } from './accounts';
import { shutOut } from './shutOut';

/** The player whom an access token lets in, or the refusal. */
export function tokenOwner({ accounts, sessions }: Service, accessToken: string): Account {
  const account = accounts.find(sessions.find(accessToken)?.playerId ?? '');
  // Before the session, which has ended with it: the player hears why.
  const reason = account && shutOut(account);
  if (reason) throw new ApiError(403, reason.code, reason.text);
  const session = sessions.check(accessToken);
  if (typeof session === 'string') throw sessionRefused(session);
  if (!account) throw sessionRefused('INVALID_TOKEN');
  return account;
}
