import type { FastifyInstance } from 'fastify';
import type { Service } from '../service';
import { authenticate } from './authenticate';

interface ByToken {
  Params: { token: string };
}

export function challengeRoutes(api: FastifyInstance, service: Service): void {
  const { challenges } = service;

  api.post('/game/challenges', async (request) => ({
    challenge: challenges.create(authenticate(service, request).id),
  }));

  api.get('/game/challenges/me', async (request) => ({
    challenge: challenges.mine(authenticate(service, request).id),
  }));

  api.get<ByToken>('/game/challenges/:token', async (request) => ({
    challenge: challenges.read(authenticate(service, request).id, request.params.token),
  }));

  api.post<ByToken>('/game/challenges/:token/accept', async (request) => ({
    challenge: challenges.accept(authenticate(service, request).id, request.params.token),
  }));

  api.post<ByToken>('/game/challenges/:token/cancel', async (request) => {
    challenges.cancel(authenticate(service, request).id, request.params.token);
    return {};
  });
}
