import Fastify, { type RouteOptions } from 'fastify';
import { systemClock } from './clock';
import { apiRoutes } from './http/server';
import { Service } from './service';
import type { Match } from './match/match';
import type { Connection } from './socket/connection';
import { EVENT_FAMILIES } from './socket/server';
import { startBackend, type Backend } from './startBackend';
import { callApi } from './testing/callApi';
import { connectedSocket } from './testing/connectPlayer';
import { manualClock } from './testing/manualClock';
import { signedInPlayer, type SignedInPlayer } from './testing/signedInPlayer';

const nested = (depth: number): unknown => JSON.parse('['.repeat(depth) + ']'.repeat(depth));

/** The large ones are so large: sockets take less than requests. */
const nonsense = (size: number): [string, unknown][] => [
  ['nothing', null],
  ['a number out of range', -1e308],
  ['a fraction', 0.5],
  ['an object that cannot be read as a text', { toString: 1, valueOf: 1, length: -1 }],
  ['a list of itself', nested(size)],
  ['the name of something that every object has', 'constructor'],
  ['the name of what objects inherit', '__proto__'],
  ['a long text', 'x'.repeat(3 * size)],
];

const EVENT_FIELDS = [
  ...['gameId', 'targetId', 'clientMoveId', 'quoteId', 'offerId', 'openTableId', 'cardSearchId'],
  ...['roundNumber', 'turnCount', 'seat', 'tile', 'side', 'flipped', 'emoji'],
  ...['mode', 'betAmount', 'allowPieceDraw', 'gps', 'background'],
];

const fill = (fields: readonly string[], value: unknown) =>
  Object.fromEntries(fields.map((field) => [field, value]));

/** All that the service listens to, so that whatever is new is tried too. */
async function findRoutes(service: Service): Promise<RouteOptions[]> {
  const routes: RouteOptions[] = [];
  const server = Fastify();
  server.addHook('onRoute', (route) => void routes.push(route));
  await server.register(async (api) => apiRoutes(api, service));
  return routes.filter(({ method, url }) => typeof method === 'string' && url !== '/auth/logout');
}

function findEvents(service: Service): string[] {
  const events: string[] = [];
  const connection = {
    playerId: 'nobody',
    on: (event: string) => events.push(event),
    onClosed: () => undefined,
    send: () => undefined,
  } as unknown as Connection;
  for (const takeEvents of EVENT_FAMILIES) takeEvents(connection, service);
  return events.filter((event) => event !== 'game:leave');
}

let backend: Backend;
let match: Match;
let onTurn: SignedInPlayer;
let routes: RouteOptions[];
let events: string[];
const log = jest.spyOn(console, 'error').mockImplementation(() => undefined);

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock: manualClock() });
  const players = [await signedInPlayer(backend), await signedInPlayer(backend)];
  match = backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: players.map(({ id }) => id) });
  onTurn = players.find(({ id }) => match.isTurnOf(id))!;
  const service = new Service(systemClock, Math.random);
  [routes, events] = [await findRoutes(service), findEvents(service)];
  service.stop();
});
afterAll(() => backend.close());
afterEach(() => log.mockClear());

const profile = async () => (await callApi(backend, '/auth/me', { token: onTurn.accessToken })).body;

test.each(nonsense(1000))('no route stumbles over %s', async (_, value) => {
  const before = await profile();
  const text = encodeURIComponent(
    typeof value === 'string' ? value.slice(0, 90) : JSON.stringify(value).slice(0, 90),
  );
  const headers = { authorization: `Bearer ${onTurn.accessToken}`, 'content-type': 'application/json' };
  const ask = async ({ method, url, schema }: RouteOptions) => {
    const { properties = {} } = (schema?.body ?? {}) as { properties?: object };
    const address = `${url.replace(/:\w+/g, text)}?q=${text}&q=b&token=${text}&token=b&mode=`;
    const { status } = await fetch(`${backend.url}/api/v1${address}`, {
      method: String(method),
      headers,
      body: schema?.body ? JSON.stringify(fill(Object.keys(properties), value)) : undefined,
    });
    return status !== 500 ? [] : `${String(method)} ${url}`;
  };
  expect((await Promise.all(routes.map(ask))).flat()).toEqual([]);
  expect(log).not.toHaveBeenCalled();
  expect(await profile()).toEqual(before);
});

test.each(nonsense(100))('no event stumbles over %s', async (_, value) => {
  const before = await profile();
  const { round, roundNumber, id: gameId } = match;
  const move = { gameId, roundNumber, turnCount: round.turnCount, seat: round.turn, clientMoveId: '1' };
  for (const known of [{}, { gameId }, move]) {
    const socket = await connectedSocket(backend, onTurn.accessToken);
    for (const event of events) socket.emit(event, { ...fill(EVENT_FIELDS, value), ...known });
    expect(await socket.timeout(2000).emitWithAck('conn:ping')).toEqual({ ok: true });
    expect(match.round).toBe(round);
    socket.disconnect();
  }
  expect(log).not.toHaveBeenCalled();
  expect(await profile()).toEqual(before);
});
