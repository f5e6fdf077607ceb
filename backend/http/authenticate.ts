import type { FastifyRequest } from 'fastify';
import type { Account } from '../accounts/accounts';
import { tokenOwner } from '../accounts/tokenOwner';
import type { Service } from '../service';
import { deviceOf } from './deviceOf';

export const bearerToken = (request: FastifyRequest): string =>
  /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1] ?? '';

/** Who asks. Everything that a route reads or changes belongs to this player. */
export function authenticate(service: Service, request: FastifyRequest): Account {
  const account = tokenOwner(service, bearerToken(request));
  account.devices.add(deviceOf(request));
  return account;
}
