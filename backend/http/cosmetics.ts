import fastifyStatic from '@fastify/static';
import type { FastifyInstance, FastifyReply } from 'fastify';
import { ASSETS, composedPicture } from '../cosmetics/appearance';
import type { CosmeticCategory } from '../cosmetics/catalogue';
import { cosmeticsRecord } from '../cosmetics/cosmeticsRecord';
import { WIN_ANIMATIONS } from '../cosmetics/winAnimations';
import type { Service } from '../service';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { ApiError, invalidRequest } from './errors';
import { idempotencyKeyOf } from './idempotencyKeyOf';

const ID = text(100);

/** A version never changes. */
function sendVersion(reply: FastifyReply, type: string, bytes: Buffer | null | undefined): FastifyReply {
  if (!bytes) throw new ApiError(404, 'NOT_FOUND', 'Animação não encontrada.');
  return reply.header('cache-control', 'public, max-age=31536000, immutable').type(type).send(bytes);
}

function animationRoutes(api: FastifyInstance): void {
  const version = (versionId: string) => WIN_ANIMATIONS.find(({ ref }) => ref.versionId === versionId);
  api.get<{ Params: { versionId: string } }>('/cosmetics/assets/:versionId/lottie', async (request, reply) =>
    sendVersion(reply, 'application/json', version(request.params.versionId)?.document),
  );
  api.get<{ Params: { versionId: string } }>('/cosmetics/assets/:versionId/poster', async (request, reply) =>
    sendVersion(reply, 'image/png', version(request.params.versionId)?.poster),
  );
}

/** They are loaded by the image views, which send no token. */
function pictureRoutes(api: FastifyInstance, { catalogue }: Service): void {
  void api.register(fastifyStatic, { root: ASSETS, serve: false, maxAge: '1d' });
  const pictureOf = (id: string, category?: CosmeticCategory): string => {
    const item = catalogue.find(id);
    const picture = category === undefined || item?.category === category ? item?.picture : undefined;
    if (!picture) throw new ApiError(404, 'NOT_FOUND', 'Imagem não encontrada.');
    return picture;
  };

  api.get<{ Params: { id: string } }>('/cosmetics/items/:id', async (request, reply) =>
    reply.sendFile(pictureOf(request.params.id)),
  );

  api.get<{ Params: { avatar: string; background: string } }>(
    '/cosmetics/appearance/:avatar/:background',
    async ({ params }, reply) =>
      reply
        .header('cache-control', 'public, max-age=86400')
        .type('image/png')
        .send(
          await composedPicture(
            pictureOf(params.avatar, 'AVATAR'),
            pictureOf(params.background, 'AVATAR_BACKGROUND'),
          ),
        ),
  );
}

export function cosmeticsRoutes(api: FastifyInstance, service: Service): void {
  const { clubCoins, shop, wardrobes } = service;
  const { achievements } = service.records;

  api.get('/cosmetics/balance', async (request) => {
    const { id } = authenticate(service, request);
    return { balance: clubCoins.balance(id), nameGlow: wardrobes.of(id).worn.NAME_GLOW?.colorHex ?? null };
  });

  api.get('/cosmetics/me', async (request) => cosmeticsRecord(service, authenticate(service, request).id));

  api.post<{ Body: { cosmeticId: string; idempotencyKey: string; priceCoins?: number } }>(
    '/cosmetics/purchase',
    { schema: bodyOf({ cosmeticId: ID, idempotencyKey: ID }, { priceCoins: { type: 'integer' } }) },
    async (request) => {
      const { id } = authenticate(service, request);
      const { idempotencyKey: key, ...order } = request.body;
      if (key !== idempotencyKeyOf(request)) throw invalidRequest();
      shop.buy(id, { ...order, key });
      achievements.review(id);
      return {};
    },
  );

  const changeOfLook = (path: string, change: (playerId: string, cosmeticId: string) => void) =>
    api.post<{ Body: { cosmeticId: string } }>(
      path,
      { schema: bodyOf({ cosmeticId: ID }) },
      async (request) => {
        const { id } = authenticate(service, request);
        change(id, request.body.cosmeticId);
        achievements.review(id);
        return {};
      },
    );
  changeOfLook('/cosmetics/equip', (id, item) => wardrobes.wear(id, item));
  changeOfLook('/cosmetics/unequip', (id, item) => wardrobes.takeOff(id, item));

  animationRoutes(api);
  pictureRoutes(api, service);
}
