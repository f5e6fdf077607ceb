import type { FastifyInstance } from 'fastify';
import type { Service } from '../service';
import { authenticate } from './authenticate';

/** What the clients tell of themselves. It is counted, and the tests read it; nothing is kept for long. */
export interface Diagnostics {
  clientErrors: Map<string, unknown>;
  tableTraces: unknown[];
  socketReasons: string[];
}

const KEPT = 200;

function keep<Item>(items: Item[], item: Item): void {
  items.push(item);
  if (items.length > KEPT) items.shift();
}

export function analyticsRoutes(api: FastifyInstance, service: Service): void {
  const { clientErrors, tableTraces, socketReasons } = service.diagnostics;

  api.post('/analytics/activity', async (request) => {
    authenticate(service, request);
    return {};
  });

  api.post<{ Body: { reason: string } }>(
    '/analytics/socket-diagnostic',
    {
      schema: {
        body: {
          type: 'object',
          required: ['reason'],
          properties: { reason: { type: 'string', maxLength: 64 } },
        },
      },
    },
    async ({ body }) => {
      keep(socketReasons, body.reason);
      return {};
    },
  );

  api.post<{ Body: object }>('/analytics/table-connection', async ({ body }) => {
    keep(tableTraces, body);
    return {};
  });

  // A report that was not confirmed comes again under the same id.
  api.post<{ Body: { reportId: string } }>(
    '/analytics/client-error',
    {
      schema: {
        body: {
          type: 'object',
          required: ['reportId'],
          properties: { reportId: { type: 'string', maxLength: 64 } },
        },
      },
    },
    async ({ body }) => {
      if (clientErrors.size < KEPT) clientErrors.set(body.reportId, body);
      return {};
    },
  );
}
