import type { FastifyRequest } from 'fastify';
import type { Account } from '../accounts/accounts';
import { tokenOwner } from '../accounts/tokenOwner';
import type { Service } from '../service';

export const bearerToken = (request: FastifyRequest): string =>
  /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1] ?? '';

/** Who asks. Everything that a route reads or changes belongs to this player. */
export const authenticate = (service: Service, request: FastifyRequest): Account =>
  tokenOwner(service, bearerToken(request));
