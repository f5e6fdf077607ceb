import type { FastifyInstance } from 'fastify';
import type { AuthSession } from '../../src/store/userRecord';
import { AttemptLimit } from '../accounts/attemptLimit';
import type { TokenPair } from '../accounts/sessions';
import { shutOut } from '../accounts/shutOut';
import { userRecord } from '../accounts/userRecord';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate, bearerToken } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { ApiError, sessionRefused } from './errors';

export function authRoutes(api: FastifyInstance, service: Service): void {
  const logins = new AttemptLimit(service.clock, settings.loginAttempts);

  api.post<{ Body: { email: string; password: string } }>(
    '/auth/login',
    { schema: bodyOf({ email: text(254), password: text(256) }) },
    async ({ body }): Promise<AuthSession> => {
      const address = body.email.trim().toLowerCase();
      if (!logins.take(address))
        throw new ApiError(
          429,
          'AUTH_LOGIN_RATE_LIMIT',
          'Muitas tentativas. Aguarde alguns minutos e tente de novo.',
        );
      const account = await service.accounts.checkPassword(address, body.password);
      if (!account) throw new ApiError(400, 'INVALID_CREDENTIALS', 'E-mail ou senha incorretos.');
      logins.clear(address);
      const reason = shutOut(account);
      if (reason) throw new ApiError(403, reason.code, reason.text);
      return { ...service.sessions.open(account.id), user: userRecord(account, service.ledger) };
    },
  );

  api.post<{ Body: { refreshToken: string } }>(
    '/auth/token/refresh',
    { schema: bodyOf({ refreshToken: text(512) }) },
    async ({ body }): Promise<TokenPair> => {
      const pair = service.sessions.refresh(body.refreshToken);
      if (pair === 'TOKEN_REVOKED') throw sessionRefused('SESSION_REVOKED');
      if (typeof pair === 'string') throw sessionRefused(pair);
      return pair;
    },
  );

  api.get('/auth/me', async (request) => userRecord(authenticate(service, request), service.ledger));

  // A token that has run out still ends its session: its refresh token would live on otherwise.
  api.post('/auth/logout', async (request) => {
    const session = service.sessions.find(bearerToken(request));
    if (!session) throw sessionRefused('INVALID_TOKEN');
    session.isRevoked = true;
    return {};
  });
}
