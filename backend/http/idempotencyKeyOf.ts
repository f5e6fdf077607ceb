import type { FastifyRequest } from 'fastify';
import { ApiError } from './errors';

/** By which a request that comes again is known. */
export function idempotencyKeyOf(request: FastifyRequest): string {
  const key = request.headers['idempotency-key'];
  if (typeof key === 'string' && key) return key;
  throw new ApiError(400, 'IDEMPOTENCY_KEY_REQUIRED', 'Chave de idempotência obrigatória. Tente novamente.');
}
