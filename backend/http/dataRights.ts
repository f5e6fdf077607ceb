import type { FastifyInstance } from 'fastify';
import { AttemptLimit } from '../accounts/attemptLimit';
import { codeOwner } from '../accounts/codeOwner';
import { GAME_BLOCKER, TOURNAMENT_BLOCKER } from '../accounts/closureStatus';
import { isStillFor } from '../accounts/mailedLinks';
import { sendPhoneCode } from '../accounts/sendPhoneCode';
import { userRecord } from '../accounts/userRecord';
import { walletHistory } from '../money/history';
import { HOUSE_ID } from '../money/stakes';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { ApiError } from './errors';

/** A copy of what the service knows of a player, and the end of it. */
export function dataRightsRoutes(api: FastifyInstance, service: Service): void {
  const { accounts, bonuses, clock, codes, ledger, links } = service;
  const exports = new AttemptLimit(clock, settings.dataExports);

  api.post('/auth/data-export', async (request) => {
    const account = authenticate(service, request);
    if (!account.email)
      throw new ApiError(400, 'EMAIL_REQUIRED', 'Primeiro, cadastre um e-mail na sua conta.');
    if (!account.emailVerified)
      throw new ApiError(400, 'EMAIL_NOT_VERIFIED', 'Primeiro, confirme o e-mail da sua conta.');
    // The mail is on its way: another one would say nothing new.
    if (exports.take(account.id)) links.sendDataExport(account);
    return {};
  });

  api.get<{ Querystring: { token?: string } }>('/auth/data-export', async ({ query }, reply) => {
    const link = links.dataExports.peek(query.token ?? '');
    const account = accounts.find(link?.playerId ?? '');
    if (!link || !account || !isStillFor(account, link))
      throw new ApiError(404, 'LINK_EXPIRED', 'Este link expirou. Peça outro no Pedravox.');
    const data = { account: userRecord(service, account), transactions: walletHistory(service, account.id) };
    return reply
      .header('content-disposition', 'attachment; filename="pedravox-meus-dados.json"')
      .type('application/json')
      .send(JSON.stringify(data, null, 2));
  });

  /** By player, in cents: what they had when they asked for the code, and agreed to lose. */
  const givenUp = new Map<string, number>();

  api.delete('/auth/account', async (request) => {
    const account = authenticate(service, request);
    sendPhoneCode(service, account, 'erasure');
    givenUp.set(account.id, ledger.balanceCents(account.id, 'real'));
    return {};
  });

  api.post<{ Body: { otp: string } }>(
    '/auth/account/confirm-deletion',
    { schema: bodyOf({ otp: text(12) }) },
    async (request) => {
      const account = authenticate(service, request);
      const { id, phone } = account;
      if (service.gameOf(id)) throw new ApiError(409, GAME_BLOCKER.code, GAME_BLOCKER.message);
      if (service.tournaments.awaiting(id).length > 0)
        throw new ApiError(409, TOURNAMENT_BLOCKER.code, TOURNAMENT_BLOCKER.message);
      if (ledger.balanceCents(id, 'real') > (givenUp.get(id) ?? 0))
        throw new ApiError(
          409,
          'BALANCE_CHANGED',
          'Entrou dinheiro na sua conta, e nada foi excluído. Toque de novo em “Excluir minha conta”.',
        );
      return codes.use('erasure', codeOwner(account, phone), request.body.otp, () => {
        bonuses.end(id);
        const cents = ledger.balanceCents(id, 'real');
        const movement = { purse: 'real', kind: 'forfeited' } as const;
        if (cents > 0) {
          ledger.book({ ...movement, playerId: id, cents: -cents }, 'forfeited');
          ledger.book({ ...movement, playerId: HOUSE_ID, cents }, `forfeited:${id}`);
        }
        accounts.erase(id);
        givenUp.delete(id);
        return {};
      });
    },
  );
}
