import type { FastifyRequest } from 'fastify';
import type { Account } from '../accounts/accounts';
import type { Session } from '../accounts/sessions';
import type { Service } from '../service';
import { sessionRefused } from './errors';

/** Who asks. Everything that a route reads or changes belongs to this player. */
export function authenticate(
  service: Service,
  request: FastifyRequest,
): { account: Account; session: Session } {
  const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
  const session = service.sessions.check(token ?? '');
  if (typeof session === 'string') throw sessionRefused(session);
  const account = service.accounts.find(session.playerId);
  if (!account) throw sessionRefused('INVALID_TOKEN');
  return { account, session };
}
