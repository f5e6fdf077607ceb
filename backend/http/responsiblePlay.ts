import type { FastifyInstance } from 'fastify';
import { excludeSelf, type SelfExclusion } from '../accounts/selfExclusion';
import type { Service } from '../service';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { toCents } from '../money/reais';

const MOST_REAIS = 1e9;

const PAUSE = bodyOf({ hours: { enum: [24, 72, 168] } });

const PROMPT_ANSWER = {
  body: {
    type: 'object',
    required: ['action'],
    properties: {
      action: { enum: ['set', 'skip'] },
      limitBRL: { type: 'number', minimum: 0, maximum: MOST_REAIS },
    },
    if: { properties: { action: { const: 'set' } } },
    then: { required: ['limitBRL'] },
  },
};

const NEW_BUDGET = bodyOf({ limitBRL: { type: ['number', 'null'], minimum: 0, maximum: MOST_REAIS } });

const LOSS_LIMIT = bodyOf({
  period: { enum: ['DAY', 'WEEK'] },
  limitCents: { type: ['integer', 'null'], minimum: 0, maximum: toCents(MOST_REAIS) },
});

type PromptAnswer = { action: 'set'; limitBRL: number } | { action: 'skip' };

const BUDGET = '/responsible-play/monthly-loss-budget';

export function responsiblePlayRoutes(api: FastifyInstance, service: Service): void {
  const { responsiblePlay } = service;

  api.get('/responsible-play/status', async (request) =>
    responsiblePlay.status(authenticate(service, request).id),
  );

  api.get('/responsible-play/summary', async (request) =>
    responsiblePlay.summary(authenticate(service, request).id),
  );

  api.patch<{ Body: { period: 'DAY' | 'WEEK'; limitCents: number | null } }>(
    '/responsible-play/loss-limits',
    { schema: LOSS_LIMIT },
    async (request) => {
      const { id } = authenticate(service, request);
      responsiblePlay.setLossLimit(id, request.body.period, request.body.limitCents);
      return responsiblePlay.status(id);
    },
  );

  api.post<{ Body: { hours: number } }>(
    '/responsible-play/voluntary-pause',
    { schema: PAUSE },
    async (request) => {
      const { id } = authenticate(service, request);
      responsiblePlay.pause(id, request.body.hours);
      return responsiblePlay.status(id);
    },
  );

  api.post<{ Body: { idempotencyKey: string } }>(
    '/responsible-play/distress',
    { schema: bodyOf({ idempotencyKey: text(100) }) },
    async (request) => {
      responsiblePlay.hearDistress(authenticate(service, request).id, request.body.idempotencyKey);
      return {};
    },
  );

  api.post('/responsible-play/pause-suggestion/dismiss', async (request) => {
    responsiblePlay.dismissSuggestion(authenticate(service, request).id);
    return {};
  });

  api.get(BUDGET, async (request) => responsiblePlay.budget(authenticate(service, request).id));

  api.patch<{ Body: { limitBRL: number | null } }>(BUDGET, { schema: NEW_BUDGET }, async (request) => {
    const { id } = authenticate(service, request);
    const { limitBRL } = request.body;
    responsiblePlay.setBudget(id, limitBRL === null ? null : toCents(limitBRL));
    return responsiblePlay.budget(id);
  });

  api.get(`${BUDGET}/prompt`, async (request) => ({
    shouldShow: responsiblePlay.asksForBudget(authenticate(service, request).id),
  }));

  api.post<{ Body: PromptAnswer }>(`${BUDGET}/prompt`, { schema: PROMPT_ANSWER }, async (request) => {
    const { id } = authenticate(service, request);
    const { body } = request;
    if (body.action === 'skip') responsiblePlay.skipBudget(id);
    else responsiblePlay.setBudget(id, toCents(body.limitBRL));
    return {};
  });

  api.post<{ Body: { type: SelfExclusion } }>(
    '/auth/self-exclusion',
    { schema: bodyOf({ type: { enum: ['temporary', 'permanent'] } }) },
    async (request) => {
      excludeSelf(service, authenticate(service, request), request.body.type);
      return {};
    },
  );
}
