import type { FastifyInstance } from 'fastify';
import type { Service } from '../service';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';

/** What the clients tell of themselves, for whoever looks into a fault. Nothing is kept for long. */
export interface Diagnostics {
  /** By report id: a report that was not confirmed comes again. */
  clientErrors: Map<string, unknown>;
  tableTraces: unknown[];
  socketReasons: string[];
}

const KEPT = 200;
const EVENTS_IN_A_TRACE = 48;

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
    { schema: bodyOf({ reason: text(64) }) },
    async ({ body }) => {
      keep(socketReasons, body.reason);
      return {};
    },
  );

  api.post<{ Body: object }>(
    '/analytics/table-connection',
    {
      schema: bodyOf({ sessionId: text(128), events: { type: 'array', maxItems: EVENTS_IN_A_TRACE } }),
    },
    async ({ body }) => {
      keep(tableTraces, body);
      return {};
    },
  );

  api.post<{ Body: { reportId: string } }>(
    '/analytics/client-error',
    { schema: bodyOf({ reportId: text(64) }) },
    async ({ body }) => {
      clientErrors.set(body.reportId, body);
      if (clientErrors.size > KEPT) clientErrors.delete([...clientErrors.keys()][0]);
      return {};
    },
  );
}
