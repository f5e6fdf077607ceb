/*
 * Lets the app read how many other players are searching, look up an open table, and read or set a
 * player's liquidity alerts. The schemas are checked before a handler runs, so the handlers use
 * modes, stakes and durations without testing them again. Each handler then authenticates the
 * request and leaves the work to the services, which hold all the state.
 */
import type { FastifyInstance } from 'fastify';
import { MINUTE_MS } from '../calendar';
import type { GameMode } from '../../src/utils/gameModes';
import { liquidityCounts } from '../matchmaking/waiting';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';

const MODE = {
  querystring: { type: 'object', required: ['mode'], properties: { mode: { enum: settings.gameModes } } },
};

/**
 * Stakes and duration are required only with alerts on: { enabled: false } passes by itself, while
 * { enabled: true } is answered with 400.
 */
const ALERTS = {
  body: {
    type: 'object',
    required: ['enabled'],
    properties: { enabled: { type: 'boolean' } },
    if: { properties: { enabled: { const: true } } },
    then: {
      required: ['stakes', 'durationMinutes'],
      properties: {
        stakes: { type: 'array', minItems: 1, uniqueItems: true, items: { enum: settings.stakes } },
        durationMinutes: { enum: [30, 60, 120] },
      },
    },
  },
};

/**
 * Follows the schema above, so that testing enabled gives access to the other two fields. The two
 * have to change together.
 */
type AlertsBody = { enabled: false } | { enabled: true; stakes: number[]; durationMinutes: number };

export function notificationRoutes(api: FastifyInstance, service: Service): void {
  const { liquidityAlerts, lobbyNews, openTables } = service;

  // The asker is taken out before counting, so nobody is led to wait for themselves.
  api.get<{ Querystring: { mode: GameMode } }>(
    '/notifications/liquidity-counts',
    { schema: MODE },
    async (request) =>
      liquidityCounts(lobbyNews.othersThan(authenticate(service, request).id), request.query.mode),
  );

  api.get<{ Params: { id: string } }>('/notifications/open-tables/:id', async (request, reply) => {
    // Being signed in is enough; the lookup does not depend on who asks.
    authenticate(service, request);
    const openTable = openTables.read(request.params.id);
    // The app has words of its own for a table that has closed.
    return openTable ? { openTable } : reply.status(404).send({ code: 'OPEN_TABLE_EXPIRED' });
  });

  api.get('/notifications/liquidity-alerts', async (request) =>
    liquidityAlerts.of(authenticate(service, request).id),
  );

  api.put<{ Body: AlertsBody }>('/notifications/liquidity-alerts', { schema: ALERTS }, async (request) => {
    const { id } = authenticate(service, request);
    const { body } = request;
    // The body speaks of minutes and the service of milliseconds: 30 becomes 1,800,000.
    if (body.enabled) liquidityAlerts.turnOn(id, body.stakes, body.durationMinutes * MINUTE_MS);
    else liquidityAlerts.turnOff(id);
    // Read back after the change, so the reply has the same form as that of the GET route.
    return liquidityAlerts.of(id);
  });
}
