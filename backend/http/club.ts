import type { FastifyInstance } from 'fastify';
import { challengesRecord } from '../club/challengesRecord';
import type { Service } from '../service';
import { authenticate } from './authenticate';
import { bodyOf } from './bodySchema';
import { reais } from '../money/reais';

const GAME = {
  querystring: { type: 'object', required: ['gameId'], properties: { gameId: { type: 'string' } } },
};

export function clubRoutes(api: FastifyInstance, service: Service): void {
  api.get('/game/me/loyalty', async (request) => service.club.status(authenticate(service, request).id));

  api.get('/game/me/club-challenges', async (request) =>
    challengesRecord(service, authenticate(service, request)),
  );

  api.post<{ Body: { ids: string[] } }>(
    '/game/me/club-challenges/ack',
    { schema: bodyOf({ ids: { type: 'array', maxItems: 40, items: { type: 'string', maxLength: 64 } } }) },
    async (request) => {
      service.clubChallenges.acknowledge(authenticate(service, request).id, request.body.ids);
      return {};
    },
  );

  api.get<{ Querystring: { gameId: string } }>(
    '/game/me/loyalty/match-rebate',
    { schema: GAME },
    async (request, reply) => {
      const { id } = authenticate(service, request);
      const rebate = service.club.rebate(id, request.query.gameId);
      // Clients ask again and again, and would show every text to the player.
      if (!rebate) return reply.status(404).send({ code: 'NO_REBATE' });
      return { amountBRL: reais(rebate.cents), tierName: rebate.tierName };
    },
  );
}
