import type { FastifyInstance } from 'fastify';
import type { Account } from '../accounts/accounts';
import { checkWithdrawPin } from '../accounts/checkWithdrawPin';
import { closeAccount } from '../accounts/closeAccount';
import { closureStatus } from '../accounts/closureStatus';
import { codeOwner } from '../accounts/codeOwner';
import { sendPhoneCode } from '../accounts/sendPhoneCode';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { ApiError } from './errors';

/** The app sends the field as it stands, be it empty. */
const pinField = { type: 'string', maxLength: 12 };

export function accountClosureRoutes(api: FastifyInstance, service: Service): void {
  const { accounts, clock, codes, ledger, withdrawals } = service;
  function refuseBlocked(account: Account): void {
    const [blocker] = closureStatus(service, account).blockers;
    if (blocker) throw new ApiError(409, blocker.code, blocker.message);
  }

  function refuseUnauthorized(account: Account): void {
    if (!closureStatus(service, account).closureAuthorizedUntil)
      throw new ApiError(
        409,
        'CLOSURE_NOT_AUTHORIZED',
        'Primeiro, confirme o encerramento com o código que enviamos.',
      );
    refuseBlocked(account);
  }

  api.get('/auth/account/closure-status', async (request) =>
    closureStatus(service, authenticate(service, request)),
  );

  api.post<{ Body: { pin?: string } }>(
    '/auth/account/close/request',
    { schema: bodyOf({}, { pin: pinField }) },
    async (request) => {
      const account = authenticate(service, request);
      if (account.withdrawPin) await checkWithdrawPin(service, account, request.body.pin);
      sendPhoneCode(service, account, 'closure');
      return {};
    },
  );

  api.post<{ Body: { otp: string; pin?: string } }>(
    '/auth/account/close/confirm',
    { schema: bodyOf({ otp: text(12) }, { pin: pinField }) },
    async (request) => {
      const account = authenticate(service, request);
      if (account.withdrawPin) await checkWithdrawPin(service, account, request.body.pin);
      refuseBlocked(account);
      return codes.use('closure', codeOwner(account, account.phone), request.body.otp, () => {
        const closed = ledger.balanceCents(account.id, 'real') === 0;
        if (closed) closeAccount(service, account);
        else accounts.change(account.id, { closureAuthorizedUntil: clock.now() + settings.closureWindowMs });
        return { closed };
      });
    },
  );

  api.post<{ Body: { pin: string; idempotencyKey: string } }>(
    '/auth/account/close/final-withdraw',
    { schema: bodyOf({ pin: pinField, idempotencyKey: text(100) }) },
    async (request) => {
      const account = authenticate(service, request);
      const { pin, idempotencyKey } = request.body;
      // A request whose reply got lost comes again.
      const isPaidOut = () => withdrawals.find(account.id, idempotencyKey) !== undefined;
      if (!isPaidOut()) await checkWithdrawPin(service, account, pin);
      // Asked again: a twin of this request may have been faster.
      if (isPaidOut()) return {};
      refuseUnauthorized(account);
      const cents = Math.min(ledger.balanceCents(account.id, 'real'), settings.finalWithdrawalCents);
      if (cents === 0)
        throw new ApiError(
          409,
          'NOTHING_TO_WITHDRAW',
          'Não há mais saldo para sacar. Você já pode encerrar a conta.',
        );
      withdrawals.payOut(account.id, cents, idempotencyKey);
      return {};
    },
  );

  api.post('/auth/account/close/complete', async (request) => {
    const account = authenticate(service, request);
    refuseUnauthorized(account);
    if (!closureStatus(service, account).canClose)
      throw new ApiError(409, 'BALANCE_LEFT', 'Saque seu saldo real antes de encerrar a conta.');
    closeAccount(service, account);
    return {};
  });
}
