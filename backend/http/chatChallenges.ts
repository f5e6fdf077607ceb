import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Service } from '../service';
import { settings } from '../settings';
import type { Challenger, ChallengeRequest } from '../social/chatChallenges';
import { authenticate } from './authenticate';
import { bodyOf } from './bodySchema';
import { ID } from './social';

interface ById {
  Params: { id: string };
}

interface LeavingQueue {
  Body: { leaveQueue?: boolean } | undefined;
}

const FLAG = { type: 'boolean' };

const CHALLENGE = bodyOf(
  { toId: ID, mode: { enum: settings.chatChallenges.modes }, betAmount: { enum: settings.stakes } },
  { leaveQueue: FLAG },
);

export function chatChallengeRoutes(api: FastifyInstance, service: Service): void {
  const { social } = service;
  const { challenges } = social;

  const challenger = (request: FastifyRequest<LeavingQueue>): Challenger => ({
    id: authenticate(service, request).id,
    leaveQueue: request.body?.leaveQueue === true,
  });

  api.get('/social/challenges/config', async (request) =>
    challenges.config(authenticate(service, request).id),
  );

  api.get('/social/challenges', async (request) => challenges.list(authenticate(service, request).id));

  api.put<{ Body: { receiving: boolean } }>(
    '/social/challenges/preferences',
    { schema: bodyOf({ receiving: FLAG }) },
    async (request) => {
      const { receiving } = request.body;
      challenges.setReceiving(authenticate(service, request).id, receiving);
      return { receiving };
    },
  );

  api.post<{ Body: ChallengeRequest & { leaveQueue?: boolean } }>(
    '/social/challenges',
    { schema: CHALLENGE },
    async (request) => {
      challenges.send(challenger(request), request.body);
      return {};
    },
  );

  api.post<ById & LeavingQueue>('/social/challenges/:id/accept', async (request) => {
    challenges.accept(challenger(request), request.params.id);
    return {};
  });

  api.post<ById>('/social/challenges/:id/decline', async (request) => {
    challenges.decline(authenticate(service, request).id, request.params.id);
    return {};
  });

  api.post<ById>('/social/challenges/:id/cancel', async (request) => {
    challenges.cancel(authenticate(service, request).id, request.params.id);
    return {};
  });
}
