import type { FastifyInstance } from 'fastify';
import type { AuthSession } from '../../src/store/userRecord';
import { Entrance } from '../accounts/entrance';
import type { TokenPair } from '../accounts/sessions';
import { userRecord } from '../accounts/userRecord';
import type { Service } from '../service';
import { authenticate, bearerToken } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { deviceOf } from './deviceOf';
import { sessionRefused } from './errors';
import { googleSignInRoutes } from './googleSignIn';
import { passwordRoutes } from './passwords';
import { phoneSignInRoutes } from './phoneSignIn';
import { reactivationRoutes } from './reactivation';
import { signUpRoutes } from './signUp';

function sessionRoutes(api: FastifyInstance, service: Service, entrance: Entrance): void {
  api.post<{ Body: { email: string; password: string } }>(
    '/auth/login',
    { schema: bodyOf({ email: text(254), password: text(256) }) },
    async (request): Promise<AuthSession> => {
      const { email, password } = request.body;
      const device = deviceOf(request);
      return entrance.letIn(await entrance.checkPassword(email, password, device), device);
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

  api.get('/auth/me', async (request) => userRecord(service, authenticate(service, request)));

  // A token that has run out still ends its session: its refresh token would live on otherwise.
  api.post('/auth/logout', async (request) => {
    const session = service.sessions.find(bearerToken(request));
    if (!session) throw sessionRefused('INVALID_TOKEN');
    service.sessions.revoke(session);
    return {};
  });
}

const ROUTES = [
  sessionRoutes,
  signUpRoutes,
  phoneSignInRoutes,
  googleSignInRoutes,
  reactivationRoutes,
  passwordRoutes,
];

/** All ways in, and what belongs to a session. */
export function authRoutes(api: FastifyInstance, service: Service): void {
  const entrance = new Entrance(service);
  for (const addRoutes of ROUTES) addRoutes(api, service, entrance);
}
