import type { FastifyInstance } from 'fastify';
import type { Service } from '../service';
import { authenticate, bearerToken } from './authenticate';

export function queueRoutes(api: FastifyInstance, service: Service): void {
  const { openTables, players, queue, sessions } = service;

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
    queue.leave(id);
    // The device that asks may be on its way to the next search, and would take it for lost.
    const session = sessions.find(bearerToken(request));
    players.send(id, 'queue:sync', {}, (connection) => connection.session !== session);
    return {};
  });
}
