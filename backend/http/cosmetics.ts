import fastifyStatic from '@fastify/static';
import type { FastifyInstance, FastifyReply } from 'fastify';
import path from 'node:path';
import { cosmeticsRecord } from '../cosmetics/cosmeticsRecord';
import { WIN_ANIMATIONS } from '../cosmetics/winAnimations';
import type { Service } from '../service';
import { authenticate } from './authenticate';
import { ApiError } from './errors';

const PORTRAITS = path.join(__dirname, '../../assets/portraits');

/** A version never changes. */
function sendVersion(reply: FastifyReply, type: string, bytes: Buffer | null | undefined): FastifyReply {
  if (!bytes) throw new ApiError(404, 'NOT_FOUND', 'Animação não encontrada.');
  return reply.header('cache-control', 'public, max-age=31536000, immutable').type(type).send(bytes);
}

export function cosmeticsRoutes(api: FastifyInstance, service: Service): void {
  api.get('/cosmetics/balance', async (request) => {
    const { id, nameGlow } = authenticate(service, request);
    return { balance: service.clubCoins.balance(id), nameGlow };
  });

  api.get('/cosmetics/me', async (request) => {
    const { id } = authenticate(service, request);
    return {
      balance: service.clubCoins.balance(id),
      shopEnabled: false,
      howToEarn: [],
      shop: [],
      appearance: null,
      ...cosmeticsRecord(service.wardrobes.of(id)),
    };
  });

  const version = (versionId: string) => WIN_ANIMATIONS.find(({ ref }) => ref.versionId === versionId);
  api.get<{ Params: { versionId: string } }>('/cosmetics/assets/:versionId/lottie', async (request, reply) =>
    sendVersion(reply, 'application/json', version(request.params.versionId)?.document),
  );
  api.get<{ Params: { versionId: string } }>('/cosmetics/assets/:versionId/poster', async (request, reply) =>
    sendVersion(reply, 'image/png', version(request.params.versionId)?.poster),
  );

  // Pictures are loaded by the image views, which send no token.
  void api.register(fastifyStatic, { root: PORTRAITS, prefix: '/cosmetics/appearance/', maxAge: '1d' });
}
