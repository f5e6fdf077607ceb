import type { Account } from '../accounts/accounts';
import { shutOut } from '../accounts/shutOut';
import type { Service } from '../service';

/** The client reads the code; the text is for people who read logs. */
export const refusal = (code: string, message: string): Error =>
  Object.assign(new Error(message), { data: { code } });

/** Lets a player in by the access token alone. */
export function admit(service: Service, token: unknown): Account {
  if (typeof token !== 'string' || !token) throw refusal('MISSING_TOKEN', 'Authentication required');
  const session = service.sessions.check(token);
  if (typeof session === 'string') throw refusal(session, 'Token refused');
  const account = service.accounts.find(session.playerId);
  if (!account) throw refusal('INVALID_TOKEN', 'Token refused');
  const reason = shutOut(account);
  if (reason) throw refusal(reason.code, reason.text);
  if (account.selfExclusionRestricted) throw refusal('SELF_EXCLUSION_RESTRICTED', 'Self-exclusion');
  if (account.credentialsRequired) throw refusal('CREDENTIAL_SETUP', 'Cadastre e-mail e senha');
  return account;
}
