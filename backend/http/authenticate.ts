import type { FastifyRequest } from 'fastify';
import type { Account } from '../accounts/accounts';
import { shutOut } from '../accounts/shutOut';
import type { Service } from '../service';
import { ApiError, sessionRefused } from './errors';

export const bearerToken = (request: FastifyRequest): string =>
  /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1] ?? '';

/** Who asks. Everything that a route reads or changes belongs to this player. */
export function authenticate(service: Service, request: FastifyRequest): Account {
  const session = service.sessions.check(bearerToken(request));
  if (typeof session === 'string') throw sessionRefused(session);
  const account = service.accounts.find(session.playerId);
  if (!account) throw sessionRefused('INVALID_TOKEN');
  const reason = shutOut(account);
  if (reason) throw new ApiError(403, reason.code, reason.text);
  return account;
}
