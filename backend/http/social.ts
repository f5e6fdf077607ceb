import type { FastifyInstance } from 'fastify';
import type { Service } from '../service';
import type { MessageRequest } from '../social/chat';
import { referralStats } from '../social/referrals';
import { REPORT_REASONS, type ReportReason } from '../social/reports';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';

/** Where the length has a refusal of its own. */
export const WORDS = { type: 'string' };

export const ID = text(64);

export const MOMENT = {
  type: 'object',
  required: ['momentId', 'showEntry', 'showPrize'],
  properties: { momentId: ID, showEntry: { type: 'boolean' }, showPrize: { type: 'boolean' } },
};

interface ById {
  Params: { id: string };
}

/** The chat of the day, and what holds for all that players write. */
export function socialRoutes(api: FastifyInstance, service: Service): void {
  const { authors, blocks, chat, notices, reports } = service.social;

  api.get<{ Querystring: { before?: string } }>('/social/chat', async (request) =>
    chat.page(authenticate(service, request).id, request.query.before),
  );

  api.post<{ Body: MessageRequest }>(
    '/social/chat',
    { schema: bodyOf({ text: WORDS, requestId: ID }, { moment: MOMENT, replyTo: ID }) },
    async (request) => {
      chat.send(authenticate(service, request), request.body);
      return {};
    },
  );

  api.post<{ Body: { ids: string[] } }>(
    '/social/authors',
    { schema: bodyOf({ ids: { type: 'array', maxItems: 500, items: ID } }) },
    async (request) => {
      const { id: viewerId } = authenticate(service, request);
      const seen = request.body.ids.filter((id) => authors.isThere(viewerId, id));
      return { authors: seen.map((id) => authors.record(id)) };
    },
  );

  api.post<{ Body: { contentId: string; reason: ReportReason } }>(
    '/social/reports',
    { schema: bodyOf({ contentId: ID, reason: { enum: Object.keys(REPORT_REASONS) } }) },
    async (request) => {
      const { contentId, reason } = request.body;
      reports.add(authenticate(service, request).id, contentId, reason);
      return {};
    },
  );

  api.get('/social/blocks', async (request) => ({ users: blocks.list(authenticate(service, request).id) }));

  api.put<ById>('/social/blocks/:id', async (request) => {
    blocks.add(authenticate(service, request).id, request.params.id);
    return {};
  });

  api.delete<ById>('/social/blocks/:id', async (request) => {
    blocks.remove(authenticate(service, request).id, request.params.id);
    return {};
  });

  api.get('/game/me/referral', async (request) => referralStats(service, authenticate(service, request)));

  api.get('/social/reply-notices', async (request) => ({
    notices: notices.list(authenticate(service, request).id),
  }));

  api.post<ById>('/social/reply-notices/:id/seen', async (request) => {
    notices.noteSeen(authenticate(service, request).id, request.params.id);
    return {};
  });
}
