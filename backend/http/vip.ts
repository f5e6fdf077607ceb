import type { FastifyInstance } from 'fastify';
import type { Account } from '../accounts/accounts';
import { AttemptLimit } from '../accounts/attemptLimit';
import type { Service } from '../service';
import { settings } from '../settings';
import { vipRecord } from '../vip/vipRecord';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { ApiError } from './errors';

const SHORTEST_TEXT = 3;

export function refuseNonMember({ vip }: Service, { id }: Account): void {
  if (!vip.isMember(id)) throw new ApiError(403, 'VIP_REQUIRED', 'Este benefício é só para quem tem VIP.');
}

export function vipRoutes(api: FastifyInstance, service: Service): void {
  const { clock, vipOrders, vipSupport } = service;
  const questions = new AttemptLimit(clock, settings.vip.questions);

  api.get('/game/me/vip', async (request) => vipRecord(service, authenticate(service, request).id));

  api.post<{ Body: { idempotencyKey: string } }>(
    '/game/me/vip/orders',
    { schema: bodyOf({ idempotencyKey: text(100) }) },
    async (request) => {
      vipOrders.order(authenticate(service, request), request.body.idempotencyKey);
      return {};
    },
  );

  api.get('/game/me/vip/support', async (request) => ({
    messages: vipSupport.of(authenticate(service, request).id),
  }));

  api.post<{ Body: { subject: string; message: string } }>(
    '/game/me/vip/support',
    { schema: bodyOf({ subject: text(120), message: text(2000) }) },
    async (request) => {
      const account = authenticate(service, request);
      refuseNonMember(service, account);
      const { subject, message } = request.body;
      if ([subject, message].some((words) => words.trim().length < SHORTEST_TEXT))
        throw new ApiError(400, 'TEXT_TOO_SHORT', 'Escreva pelo menos 3 letras no assunto e na mensagem.');
      if (!questions.take(account.id))
        throw new ApiError(
          429,
          'SUPPORT_RATE_LIMIT',
          'Foram muitas mensagens. Aguarde nossa resposta e tente de novo mais tarde.',
        );
      vipSupport.ask(account.id, subject.trim(), message.trim());
      return {};
    },
  );
}
