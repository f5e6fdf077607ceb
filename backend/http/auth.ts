import type { FastifyInstance } from 'fastify';
import type { AuthSession } from '../../src/store/userRecord';
import type { AccountStatus } from '../accounts/accounts';
import { AttemptLimit } from '../accounts/attemptLimit';
import type { TokenPair } from '../accounts/sessions';
import { userRecord } from '../accounts/userRecord';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';
import { ApiError, sessionRefused } from './errors';

const text = (maxLength: number) => ({ type: 'string', minLength: 1, maxLength });

const CLOSED_DOORS: Partial<Record<AccountStatus, string>> = {
  BANNED: 'Esta conta foi banida.',
  CLOSED: 'Esta conta foi encerrada.',
  SUSPENDED: 'Esta conta está suspensa.',
};

export function authRoutes(api: FastifyInstance, service: Service): void {
  const failedLogins = new AttemptLimit(service.clock, settings.loginAttempts);

  api.post<{ Body: { email: string; password: string } }>(
    '/auth/login',
    {
      schema: {
        body: {
          type: 'object',
          required: ['email', 'password'],
          properties: { email: text(254), password: text(256) },
        },
      },
    },
    async ({ body }): Promise<AuthSession> => {
      const key = body.email.trim().toLowerCase();
      if (failedLogins.isReached(key))
        throw new ApiError(
          429,
          'AUTH_LOGIN_RATE_LIMIT',
          'Muitas tentativas. Aguarde alguns minutos e tente de novo.',
        );
      const account = await service.accounts.checkPassword(body.email, body.password);
      if (!account) {
        failedLogins.note(key);
        throw new ApiError(401, 'INVALID_CREDENTIALS', 'E-mail ou senha incorretos.');
      }
      failedLogins.clear(key);
      const refusal = CLOSED_DOORS[account.status];
      if (refusal) throw new ApiError(403, `ACCOUNT_${account.status}`, refusal);
      return { ...service.sessions.open(account.id), user: userRecord(account, service.ledger) };
    },
  );

  api.post<{ Body: { refreshToken: string } }>(
    '/auth/token/refresh',
    {
      schema: {
        body: { type: 'object', required: ['refreshToken'], properties: { refreshToken: text(512) } },
      },
    },
    async ({ body }): Promise<TokenPair> => {
      const pair = service.sessions.refresh(body.refreshToken);
      if (typeof pair === 'string') throw sessionRefused(pair);
      return pair;
    },
  );

  api.get('/auth/me', async (request) => userRecord(authenticate(service, request).account, service.ledger));

  api.post('/auth/logout', async (request) => {
    service.sessions.revoke(authenticate(service, request).session);
    return {};
  });
}
