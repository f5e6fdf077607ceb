import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Service } from '../service';
import type { Line } from '../trouble/line';
import { bearerToken } from './authenticate';

const hangUp = (request: FastifyRequest) => () => void request.raw.socket.destroy();

/** Lays the player's line between a request and its route, and again between the route and its reply. */
export function addTrouble(api: FastifyInstance, service: Service): void {
  const lineOf = (request: FastifyRequest): Line | null => {
    const { refreshToken } = (request.body ?? {}) as { refreshToken?: unknown };
    return service.lineOfToken(bearerToken(request) || refreshToken);
  };

  // The body is read by now: a refresh names its player only there.
  api.addHook('preValidation', (request, _reply, done) => {
    const line = lineOf(request);
    if (line) line.carry(done, hangUp(request));
    else done();
  });

  api.addHook('preValidation', async (request, reply) => {
    const planned = service.plannedReplies.take(request.url);
    if (!planned) return undefined;
    return reply
      .status(planned.status)
      .headers(planned.headers ?? {})
      .send(planned.body ?? {});
  });

  api.addHook('onSend', (request, _reply, payload, done) => {
    const line = lineOf(request);
    if (line) line.carry(() => done(null, payload), hangUp(request));
    else done(null, payload);
  });
}
