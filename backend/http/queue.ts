import type { FastifyInstance } from 'fastify';
import type { Service } from '../service';
import { authenticate, bearerToken } from './authenticate';

export function queueRoutes(api: FastifyInstance, service: Service): void {
  const { openTables, queue, sessions } = service;

  api.get('/game/queue/me', async (request) => {
    const { id } = authenticate(service, request);
    const search = queue.findForLobby(id);
    if (!search) return { queue: null };
    const { wish, joinedAt, background = false } = search;
    const { mode, betAmount } = wish;
    return { queue: { mode, betAmount, background, joinedAt, openTable: openTables.noticeFor(id) } };
  });

  api.delete('/game/queue/me', async (request) => {
    const { id } = authenticate(service, request);
    queue.leaveFrom(id, sessions.find(bearerToken(request)));
    return {};
  });
}
