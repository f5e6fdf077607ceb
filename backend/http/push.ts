import type { FastifyInstance, FastifyRequest } from 'fastify';
import { AttemptLimit } from '../accounts/attemptLimit';
import type { Session } from '../accounts/sessions';
import { MINUTE_MS } from '../calendar';
import type { BrowserSubscription } from '../push/deliverPush';
import type { PushNotice } from '../push/push';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate, bearerToken } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { ApiError } from './errors';
import { expectAccount } from './expectAccount';

const TOKEN = text(512);
const PUBLIC_ADDRESS = String.raw`^https://([\w-]+\.)+[a-z]{2,}(:443)?(/|$)`;
const LOCAL_ADDRESS = String.raw`^http://(localhost|127\.0\.0\.1)[:/]`;
/** The service calls it: an address inside its own network is no push service. */
const ENDPOINT = {
  type: 'string',
  format: 'uri',
  maxLength: 2048,
  pattern: settings.takesLocalPush ? `${PUBLIC_ADDRESS}|${LOCAL_ADDRESS}` : PUBLIC_ADDRESS,
};
/** The point and the secret that a browser makes for a subscription, in base64url. */
const KEYS = {
  type: 'object',
  required: ['p256dh', 'auth'],
  properties: {
    p256dh: { type: 'string', pattern: '^B[\\w-]{86}=?$' },
    auth: { type: 'string', pattern: '^[\\w-]{22}(==)?$' },
  },
};

const TEST_NOTICE: PushNotice = {
  title: 'Notificações ativas',
  body: 'É assim que o Pedravox chama você neste aparelho.',
  data: { type: 'test' },
  lifeMs: MINUTE_MS,
};

interface Expecting {
  Body: { expectedUserId: string };
}

/** The devices on which players want to be called. */
export function pushRoutes(api: FastifyInstance, service: Service): void {
  const { clock, push, sessions } = service;
  const tests = new AttemptLimit(clock, settings.testNotices);

  function sessionOf(request: FastifyRequest): Session {
    authenticate(service, request);
    return sessions.find(bearerToken(request))!;
  }

  function expectedSession(request: FastifyRequest<Expecting>): Session {
    const session = sessionOf(request);
    expectAccount(session.playerId, request.body.expectedUserId);
    return session;
  }

  api.post<{ Body: { token: string } }>(
    '/auth/push-token',
    { schema: bodyOf({ token: TOKEN }) },
    async (request) => {
      push.addPhone(request.body.token, sessionOf(request));
      return {};
    },
  );

  // Also by the next player of the phone, when the one before could not say it.
  api.delete<{ Body: { token: string } }>(
    '/auth/push-token',
    { schema: bodyOf({ token: TOKEN }) },
    async (request) => {
      authenticate(service, request);
      push.removePhone(request.body.token);
      return {};
    },
  );

  api.get<{ Querystring: { token?: string } }>('/auth/push-token/status', async (request) => ({
    active: push.hasPhone(request.query.token ?? '', authenticate(service, request).id),
  }));

  api.post('/notifications/test-push', async (request) => {
    const { id } = authenticate(service, request);
    if (!push.reaches(id))
      throw new ApiError(409, 'NO_DEVICE', 'Ative as notificações neste aparelho e tente de novo.');
    if (tests.take(id)) push.send(id, TEST_NOTICE);
    return {};
  });

  api.post<{ Body: BrowserSubscription & Expecting['Body'] }>(
    '/notifications/subscriptions',
    { schema: bodyOf({ endpoint: ENDPOINT, keys: KEYS, expectedUserId: text(64) }) },
    async (request) => {
      const { endpoint, keys } = request.body;
      push.addBrowser({ endpoint, keys }, expectedSession(request));
      return {};
    },
  );

  // A browser may still hold a subscription that its push service has given up.
  api.get<{ Querystring: { endpoint?: string } }>('/notifications/subscriptions', async (request) => ({
    active: push.hasBrowser(request.query.endpoint ?? '', authenticate(service, request).id),
  }));

  api.delete<{ Body: { endpoint: string } }>(
    '/notifications/subscriptions',
    { schema: bodyOf({ endpoint: text(2048) }) },
    async (request) => {
      authenticate(service, request);
      push.removeBrowser(request.body.endpoint);
      return {};
    },
  );

  api.put<{ Body: Expecting['Body'] & { enabled: false } }>(
    '/notifications/preference',
    { schema: bodyOf({ enabled: { const: false }, expectedUserId: text(64) }) },
    async (request) => {
      push.turnOffBrowser(expectedSession(request));
      return {};
    },
  );
}
