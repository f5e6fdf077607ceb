import cors from '@fastify/cors';
import Fastify, { type FastifyError, type FastifyInstance, type FastifyReply } from 'fastify';
import type { Service } from '../service';
import { settings } from '../settings';
import { accountClosureRoutes } from './accountClosure';
import { analyticsRoutes } from './analytics';
import { announcementRoutes } from './announcements';
import { appDownloads } from './appDownloads';
import { authRoutes } from './auth';
import { challengeRoutes } from './challenges';
import { chatChallengeRoutes } from './chatChallenges';
import { clubRoutes } from './club';
import { cosmeticsRoutes } from './cosmetics';
import { dataRightsRoutes } from './dataRights';
import { emailLinksRoutes } from './emailLinks';
import { ApiError, invalidRequest } from './errors';
import { allowForms } from './forms';
import { gameRoutes } from './game';
import { inboxPage } from '../inboxPage/inboxPage';
import { kycRoutes } from './kyc';
import { LOOPBACK_ORIGIN } from './loopback';
import { momentRoutes } from './moments';
import { notificationRoutes } from './notifications';
import { partnerPage } from '../inboxPage/partnerPage';
import { performanceRoutes } from './performance';
import { phoneChangeRoutes } from './phoneChange';
import { profileRoutes } from './profile';
import { pushRoutes } from './push';
import { queueRoutes } from './queue';
import { recordRoutes } from './records';
import { responsiblePlayRoutes } from './responsiblePlay';
import { socialRoutes } from './social';
import { tournamentRoutes } from './tournaments';
import { addTrouble } from './trouble';
import { vipRoutes } from './vip';
import { walletRoutes } from './wallet';
import { wallRoutes } from './wall';
import { readableAddress, webApp } from './webApp';
import { withdrawPinRoutes } from './withdrawPin';

const API_BASE = '/api/v1';

function sendError(reply: FastifyReply, { status, message, code, details }: ApiError): void {
  void reply.status(status).send({ ...details, error: message, code });
}

function refuse(error: FastifyError | ApiError, reply: FastifyReply): void {
  if (error instanceof ApiError) return sendError(reply, error);
  const isCallersFault = error.statusCode !== undefined && error.statusCode < 500;
  if (isCallersFault) return sendError(reply, invalidRequest(error.statusCode));
  console.error(error);
  sendError(
    reply,
    new ApiError(500, 'INTERNAL_ERROR', 'Erro interno do servidor. Tente novamente em instantes.'),
  );
}

/** Calls without a body still name its type. */
function allowEmptyBodies(server: FastifyInstance): void {
  const parse = server.getDefaultJsonParser('error', 'error');
  server.removeContentTypeParser('application/json');
  server.addContentTypeParser<string>('application/json', { parseAs: 'string' }, (request, body, done) => {
    if (body) void parse(request, body, done);
    else done(null, undefined);
  });
}

export async function apiRoutes(api: FastifyInstance, service: Service): Promise<void> {
  await api.register(cors, {
    origin: LOOPBACK_ORIGIN,
    methods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
    exposedHeaders: ['Date', 'Retry-After', 'RateLimit-Reset', 'RateLimit-Remaining', 'x-error-code'],
    maxAge: 600,
  });
  // The app sets its clock by the date, so that is the service's own, and never one from a cache.
  api.addHook('onSend', async (_request, reply) => {
    reply.header('date', new Date(service.clock.now()).toUTCString());
    if (!reply.hasHeader('cache-control')) reply.header('cache-control', 'no-store');
  });
  const formSender = allowForms(api, service);
  addTrouble(api, service);

  authRoutes(api, service);
  profileRoutes(api, service);
  phoneChangeRoutes(api, service);
  emailLinksRoutes(api, service);
  accountClosureRoutes(api, service);
  dataRightsRoutes(api, service);
  withdrawPinRoutes(api, service);
  walletRoutes(api, service);
  kycRoutes(api, service, formSender);
  gameRoutes(api, service);
  tournamentRoutes(api, service);
  queueRoutes(api, service);
  challengeRoutes(api, service);
  clubRoutes(api, service);
  vipRoutes(api, service);
  performanceRoutes(api, service);
  recordRoutes(api, service);
  cosmeticsRoutes(api, service);
  announcementRoutes(api, service);
  notificationRoutes(api, service);
  pushRoutes(api, service);
  responsiblePlayRoutes(api, service);
  socialRoutes(api, service);
  wallRoutes(api, service);
  momentRoutes(api, service, formSender);
  chatChallengeRoutes(api, service);
  analyticsRoutes(api, service);
  api.get('/app/android-apk-update-notice', async () => service.appUpdate.reply());
  // The web app would answer otherwise, for whom every unknown address is a screen.
  api.get('/*', async (_request, reply) => reply.callNotFound());
  api.setNotFoundHandler((_request, reply) =>
    sendError(reply, new ApiError(404, 'NOT_FOUND', 'Esta função ainda não está disponível.')),
  );
}

export async function createHttpServer(service: Service, webAppFolder: string): Promise<FastifyInstance> {
  const server = Fastify({
    bodyLimit: settings.largestMessageBytes,
    requestTimeout: settings.requestMs,
    forceCloseConnections: true,
    // Every field once, and as a text: the last one counts.
    routerOptions: { querystringParser: (text) => Object.fromEntries(new URLSearchParams(text)) },
    rewriteUrl: ({ url = '/' }) => (url.startsWith(API_BASE) ? url : readableAddress(url)),
    frameworkErrors: (_error, _request, reply) => sendError(reply, invalidRequest()),
    ajv: { customOptions: { coerceTypes: false, removeAdditional: false } },
  });
  // A page that shows the app inside itself could have its own clicks land on a paid table.
  server.addHook('onRequest', async (_request, { raw }) => {
    raw.setHeader('content-security-policy', "frame-ancestors 'none'");
  });
  server.setErrorHandler((error: FastifyError | ApiError, _request, reply) => refuse(error, reply));
  allowEmptyBodies(server);
  await server.register(async (api) => apiRoutes(api, service), { prefix: API_BASE });
  await server.register(async (pages) => inboxPage(pages, service));
  await server.register(async (pages) => partnerPage(pages, service));
  await server.register(async (pages) => appDownloads(pages, service));
  await server.register(async (pages) => webApp(pages, webAppFolder));
  return server;
}
