import type { FastifyInstance } from 'fastify';
import type { Service } from '../service';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { expectAccount } from './expectAccount';

const SEEN = {
  body: { type: ['object', 'null'], properties: { dismissForever: { type: 'boolean' } } },
};

export function announcementRoutes(api: FastifyInstance, service: Service): void {
  const { announcements } = service;

  api.get('/game/announcements', async (request) => ({
    announcements: announcements.for(authenticate(service, request).id, 'lobby'),
  }));

  api.post<{ Params: { id: string }; Body: { dismissForever?: boolean } | null }>(
    '/game/announcements/:id/seen',
    { schema: SEEN },
    async (request) => {
      const player = authenticate(service, request);
      announcements.noteSeen(player.id, request.params.id, request.body?.dismissForever === true);
      return {};
    },
  );

  api.get<{ Querystring: { expectedUserId?: unknown } }>('/notifications/inbox', async (request) => {
    const player = authenticate(service, request);
    expectAccount(player.id, request.query.expectedUserId);
    return { announcements: announcements.for(player.id, 'everywhere') };
  });

  api.post<{ Params: { id: string }; Body: { expectedUserId: string } }>(
    '/notifications/inbox/:id/seen',
    { schema: bodyOf({ expectedUserId: text(64) }) },
    async (request) => {
      const player = authenticate(service, request);
      expectAccount(player.id, request.body.expectedUserId);
      announcements.noteSeen(player.id, request.params.id, true);
      return {};
    },
  );
}
