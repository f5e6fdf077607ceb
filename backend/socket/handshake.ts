import type { Account } from '../accounts/accounts';
import { isSelfExcluded } from '../accounts/selfExclusion';
import { tokenOwner } from '../accounts/tokenOwner';
import { ApiError } from '../http/errors';
import type { Service } from '../service';

const refusal = (code: string, message: string) => new ApiError(403, code, message);

/** Lets a player in by the access token alone. */
export function admit(service: Service, token: unknown): Account {
  if (typeof token !== 'string' || !token) throw refusal('MISSING_TOKEN', 'Authentication required');
  const account = tokenOwner(service, token);
  if (isSelfExcluded(account, service.clock.now()))
    throw refusal('SELF_EXCLUSION_RESTRICTED', 'Self-exclusion');
  if (account.credentialsRequired) throw refusal('CREDENTIAL_SETUP', 'Cadastre e-mail e senha');
  return account;
}
