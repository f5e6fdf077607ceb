import cors from '@fastify/cors';
import Fastify, { type FastifyError, type FastifyInstance, type FastifyReply } from 'fastify';
import type { Service } from '../service';
import { analyticsRoutes } from './analytics';
import { authRoutes } from './auth';
import { cosmeticsRoutes } from './cosmetics';
import { ApiError, invalidBody } from './errors';
import { gameRoutes } from './game';
import { inboxPage } from './inboxPage';
import { webApp } from './webApp';

const API_BASE = '/api/v1';

function sendError(reply: FastifyReply, error: ApiError): void {
  void reply.status(error.status).headers(error.headers).send({ error: error.message, code: error.code });
}

function refuse(error: FastifyError | ApiError, reply: FastifyReply): void {
  if (error instanceof ApiError) return sendError(reply, error);
  const isCallersFault = error.statusCode !== undefined && error.statusCode < 500;
  if (isCallersFault) return sendError(reply, invalidBody());
  console.error(error);
  sendError(reply, new ApiError(500, 'INTERNAL_ERROR', 'Erro interno do servidor.'));
}

/** The player's line and the replies that were ordered stand between the request and its route. */
function addTrouble(api: FastifyInstance, service: Service): void {
  api.addHook('onRequest', async (request, reply) => {
    const planned = service.plannedReplies.take(request.url);
    if (planned) return reply.status(planned.status).headers(planned.headers ?? {}).send(planned.body ?? {});
    const session = service.sessions.check(request.headers.authorization?.replace('Bearer ', '') ?? '');
    if (typeof session === 'string') return undefined;
    const line = service.line(session.playerId);
    if (line.isCut()) request.raw.destroy();
    else await line.pass();
    return undefined;
  });
}

export async function createHttpServer(service: Service): Promise<FastifyInstance> {
  const server = Fastify({
    bodyLimit: 8 * 1024 * 1024,
    forceCloseConnections: true,
    ajv: { customOptions: { coerceTypes: false, removeAdditional: false } },
  });
  server.setErrorHandler((error: FastifyError | ApiError, _request, reply) => refuse(error, reply));

  // Calls without a body still name a content type.
  server.removeContentTypeParser('application/json');
  server.addContentTypeParser('application/json', { parseAs: 'string' }, (_request, body, done) => {
    try {
      done(null, body ? JSON.parse(String(body)) : undefined);
    } catch {
      done(invalidBody());
    }
  });

  await server.register(
    async (api) => {
      await api.register(cors, {
        origin: true,
        methods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
        exposedHeaders: ['Date', 'Retry-After', 'RateLimit-Reset', 'RateLimit-Remaining', 'x-error-code'],
        maxAge: 600,
      });
      // A cached date would move the clocks of the app.
      api.addHook('onSend', async (_request, reply) => {
        if (!reply.hasHeader('cache-control')) reply.header('cache-control', 'no-store');
      });
      addTrouble(api, service);
      authRoutes(api, service);
      gameRoutes(api, service);
      cosmeticsRoutes(api, service);
      analyticsRoutes(api, service);
      api.setNotFoundHandler((_request, reply) =>
        sendError(reply, new ApiError(404, 'NOT_FOUND', 'Endereço não encontrado.')),
      );
    },
    { prefix: API_BASE },
  );
  await server.register(async (pages) => inboxPage(pages, service));
  await server.register(webApp);
  return server;
}
