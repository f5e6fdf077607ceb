import type { Socket } from 'socket.io';
import type { Account, AccountStatus } from '../accounts/accounts';
import type { Service } from '../service';

/** The client reads the code; the text is for people who read logs. */
const refusal = (code: string, message: string) => Object.assign(new Error(message), { data: { code } });

const SHUT_OUT: Partial<Record<AccountStatus, string>> = {
  BANNED: 'BANNED',
  CLOSED: 'ACCOUNT_CLOSED',
  SUSPENDED: 'ACCOUNT_SUSPENDED',
};

/** Lets a player in by the access token alone. */
export function admit(service: Service, socket: Socket): Account {
  const { token } = socket.handshake.auth as { token?: unknown };
  if (typeof token !== 'string' || !token) throw refusal('MISSING_TOKEN', 'Authentication required');
  const session = service.sessions.check(token);
  if (typeof session === 'string') throw refusal(session, 'Token refused');
  const account = service.accounts.find(session.playerId);
  if (!account) throw refusal('INVALID_TOKEN', 'Token refused');
  if (service.line(account.id).isCut()) throw refusal('TEMPORARILY_UNAVAILABLE', 'Temporarily unavailable');
  const shutOut = SHUT_OUT[account.status];
  if (shutOut) throw refusal(shutOut, 'Account closed to players');
  if (account.selfExclusionRestricted) throw refusal('SELF_EXCLUSION_RESTRICTED', 'Self-exclusion');
  if (account.credentialsRequired) throw refusal('CREDENTIAL_SETUP', 'Cadastre e-mail e senha');
  return account;
}
