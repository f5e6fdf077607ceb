import type { FastifyInstance } from 'fastify';
import type { Service } from '../service';
import { authenticate } from './authenticate';

export function gameRoutes(api: FastifyInstance, service: Service): void {
  api.get('/game/active', async (request) => {
    const { id } = authenticate(service, request);
    return { game: service.activeGames.get(id) ?? null };
  });

  api.get('/game/tournaments/my-active', async (request) => {
    authenticate(service, request);
    return { enrollment: null };
  });
}
