import type { FastifyInstance } from 'fastify';
import { checkWithdrawPin } from '../accounts/checkWithdrawPin';
import { refuseWeakPin } from '../accounts/refuseWeakPin';
import { warnOwner } from '../accounts/warnOwner';
import { iso } from '../calendar';
import type { DepositPeriod } from '../money/depositLimits';
import { walletHistory } from '../money/history';
import type { Service } from '../service';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { ApiError } from './errors';
import { idempotencyKeyOf } from './idempotencyKeyOf';
import { toCents } from '../money/reais';

const AMOUNT = { type: 'number', minimum: 0, maximum: 1e9 };
const OWN_LIMIT = { ...AMOUNT, type: ['number', 'null'] };

const LIMIT_FIELDS: Readonly<Record<string, DepositPeriod>> = {
  dailyLimitBRL: 'day',
  weeklyLimitBRL: 'week',
  monthlyLimitBRL: 'month',
};

function depositRoutes(api: FastifyInstance, service: Service): void {
  const { depositLimits, deposits } = service;

  api.get('/wallet/deposit-limits', async (request) =>
    depositLimits.record(authenticate(service, request).id),
  );

  api.patch<{ Body: Record<string, number | null> }>(
    '/wallet/deposit-daily-limit',
    {
      schema: {
        body: {
          type: 'object',
          properties: Object.fromEntries(Object.keys(LIMIT_FIELDS).map((field) => [field, OWN_LIMIT])),
          additionalProperties: false,
          minProperties: 1,
          maxProperties: 1,
        },
      },
    },
    async (request) => {
      const { id } = authenticate(service, request);
      const [[field, reais]] = Object.entries(request.body);
      depositLimits.change(id, LIMIT_FIELDS[field], reais === null ? null : toCents(reais));
      deposits.review(id);
      return depositLimits.record(id);
    },
  );

  api.post<{ Body: { amount: number } }>(
    '/wallet/deposit',
    { schema: bodyOf({ amount: AMOUNT }) },
    async (request) => {
      const { id, code, expiresAt } = deposits.charge(
        authenticate(service, request),
        toCents(request.body.amount),
      );
      return { transactionId: id, qrCode: code, expiresAt: iso(expiresAt) };
    },
  );

  api.get<{ Params: { id: string } }>('/wallet/transaction/:id', async (request) =>
    deposits.status(authenticate(service, request).id, request.params.id),
  );
}

function refuseSecondPin(error: unknown): never {
  if (!(error instanceof ApiError) || error.code !== 'PIN_WRONG') throw error;
  throw new ApiError(
    409,
    'PIN_EXISTS',
    'Você já tem um PIN de saque. Para trocar, toque em “Esqueceu o PIN?” na tela de saque.',
  );
}

function withdrawalRoutes(api: FastifyInstance, service: Service): void {
  const { accounts, identity, withdrawals } = service;

  api.get('/wallet/pin/status', async (request) => {
    const account = authenticate(service, request);
    const { has_withdraw_pin, withdraw_pin_required, withdraw_blocked_until } = identity.status(account);
    return {
      pinRequired: withdraw_pin_required,
      hasPin: has_withdraw_pin,
      withdrawBlockedUntil: withdraw_blocked_until,
      withdrawalsRemaining: withdrawals.leftThisHour(account.id),
      cpf: account.cpf,
    };
  });

  api.post<{ Body: { pin: string; confirmPin: string } }>(
    '/wallet/pin/set',
    { schema: bodyOf({ pin: text(12), confirmPin: { type: 'string', maxLength: 12 } }) },
    async (request) => {
      const account = authenticate(service, request);
      const { pin, confirmPin } = request.body;
      refuseWeakPin(pin, confirmPin);
      // With a PIN one can change the phone and the e-mail.
      if (await accounts.setFirstPin(account, pin)) warnOwner(service, account, 'firstPin');
      // The same again is a reply that got lost. It counts as a try: nobody finds out a PIN here.
      else await checkWithdrawPin(service, account, pin).catch(refuseSecondPin);
      return {};
    },
  );

  api.post<{ Body: { amount: number; pixKey: string; pin: string } }>(
    '/wallet/withdraw',
    { schema: bodyOf({ amount: AMOUNT, pixKey: text(14), pin: { type: 'string', maxLength: 12 } }) },
    async (request) => {
      const account = authenticate(service, request);
      const { amount, pixKey, pin } = request.body;
      const key = idempotencyKeyOf(request);
      const left = () => ({ withdrawalsRemaining: withdrawals.leftThisHour(account.id) });
      try {
        if (!withdrawals.find(account.id, key)) await checkWithdrawPin(service, account, pin);
        withdrawals.request(account, toCents(amount), pixKey, key);
      } catch (error) {
        if (!(error instanceof ApiError)) throw error;
        throw new ApiError(error.status, error.code, error.message, { ...error.details, ...left() });
      }
      return left();
    },
  );
}

/** Money in and out, and what has moved. The balances stand in the player's own record. */
export function walletRoutes(api: FastifyInstance, service: Service): void {
  api.get('/wallet', async (request) => ({
    transactions: walletHistory(service, authenticate(service, request).id),
  }));
  depositRoutes(api, service);
  withdrawalRoutes(api, service);
}
