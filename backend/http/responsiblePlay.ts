import type { FastifyInstance } from 'fastify';
import type { Service } from '../service';
import { authenticate } from './authenticate';
import { bodyOf } from './bodySchema';
import { ApiError } from './errors';

const PAUSE = bodyOf({ hours: { enum: [24, 72, 168] } });

const BUDGET = {
  body: {
    type: 'object',
    required: ['action'],
    properties: { action: { enum: ['set', 'skip'] }, limitBRL: { type: 'number', minimum: 0, maximum: 1e9 } },
    if: { properties: { action: { const: 'set' } } },
    then: { required: ['limitBRL'] },
  },
};

type BudgetBody = { action: 'set'; limitBRL: number } | { action: 'skip' };

const PROMPT = '/responsible-play/monthly-loss-budget/prompt';

export function responsiblePlayRoutes(api: FastifyInstance, service: Service): void {
  const { responsiblePlay } = service;

  api.get('/responsible-play/status', async (request) =>
    responsiblePlay.status(authenticate(service, request).id),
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

  api.post('/responsible-play/pause-suggestion/dismiss', async (request) => {
    responsiblePlay.dismissSuggestion(authenticate(service, request).id);
    return {};
  });

  api.get(PROMPT, async (request) => ({
    shouldShow: responsiblePlay.asksForBudget(authenticate(service, request).id),
  }));

  api.post<{ Body: BudgetBody }>(PROMPT, { schema: BUDGET }, async (request) => {
    const { id } = authenticate(service, request);
    const { body } = request;
    if (body.action === 'skip') responsiblePlay.skipBudget(id);
    else if (!responsiblePlay.setBudget(id, Math.round(body.limitBRL * 100)))
      throw new ApiError(
        409,
        'LOSS_BUDGET_SET',
        'Você já definiu seu orçamento de perda. Neste mês, só dá para diminuir o valor.',
      );
    return {};
  });
}
