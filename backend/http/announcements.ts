import type { FastifyInstance } from 'fastify';
import type { Service } from '../service';
import { authenticate } from './authenticate';

const SEEN = {
  body: { type: ['object', 'null'], properties: { dismissForever: { type: 'boolean' } } },
};

export function announcementRoutes(api: FastifyInstance, service: Service): void {
  api.get('/game/announcements', async (request) => ({
    announcements: service.announcements.for(authenticate(service, request).id),
  }));

  api.post<{ Params: { id: string }; Body: { dismissForever?: boolean } | null }>(
    '/game/announcements/:id/seen',
    { schema: SEEN },
    async (request) => {
      const player = authenticate(service, request);
      service.announcements.noteSeen(player.id, request.params.id, request.body?.dismissForever === true);
      return {};
    },
  );
}
