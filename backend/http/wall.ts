import type { FastifyInstance } from 'fastify';
import { MOST_POLL_OPTIONS } from '../../src/utils/sharedLimits';
import type { Service } from '../service';
import type { PostRequest, ReplyRequest } from '../social/wall';
import { authenticate } from './authenticate';
import { bodyOf } from './bodySchema';
import { ID, MOMENT, WORDS } from './social';

interface ById {
  Params: { id: string };
}

const OPTIONS = { type: 'array', minItems: 2, maxItems: MOST_POLL_OPTIONS, items: WORDS };

const { body } = bodyOf({ text: WORDS, requestId: ID }, { options: OPTIONS, moment: MOMENT });
const POST = { body: { ...body, not: { required: ['options', 'moment'] } } };

export function wallRoutes(api: FastifyInstance, service: Service): void {
  const { wall } = service.social;

  api.get<{ Querystring: { before?: string; through?: string } }>('/social/wall', async (request) =>
    wall.page(authenticate(service, request).id, request.query),
  );

  api.get('/social/wall/quota', async (request) => wall.quota(authenticate(service, request)));

  api.post<{ Body: PostRequest }>('/social/wall', { schema: POST }, async (request) => {
    wall.send(authenticate(service, request), request.body);
    return {};
  });

  api.delete<ById>('/social/wall/:id', async (request) => {
    wall.delete(authenticate(service, request).id, request.params.id);
    return {};
  });

  api.put<ById & { Body: { liked: boolean } }>(
    '/social/wall/:id/like',
    { schema: bodyOf({ liked: { type: 'boolean' } }) },
    async (request) => wall.like(authenticate(service, request).id, request.params.id, request.body.liked),
  );

  api.put<ById & { Body: { optionId: string } }>(
    '/social/wall/:id/vote',
    { schema: bodyOf({ optionId: ID }) },
    async (request) => wall.vote(authenticate(service, request).id, request.params.id, request.body.optionId),
  );

  api.get<ById & { Querystring: { before?: string } }>('/social/wall/:id/replies', async (request) =>
    wall.replies(authenticate(service, request).id, request.params.id, request.query.before),
  );

  api.post<ById & { Body: ReplyRequest }>(
    '/social/wall/:id/replies',
    { schema: bodyOf({ text: WORDS, requestId: ID }, { replyTo: ID }) },
    async (request) => wall.sendReply(authenticate(service, request), request.params.id, request.body),
  );
}
