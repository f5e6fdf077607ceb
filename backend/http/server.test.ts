import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer } from '../testing/signedInPlayer';

const clock = manualClock();
let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(() => backend.close());

test('a page from another origin may send every header of the app and read those that it needs', async () => {
  const origin = 'http://localhost:8081';
  const asked =
    'authorization,content-type,idempotency-key,x-device-id,x-pv-capabilities,x-pv-league-schema,x-pv-modes';
  const preflight = await callApi(backend, '/game/active', {
    method: 'OPTIONS',
    headers: { origin, 'access-control-request-method': 'DELETE', 'access-control-request-headers': asked },
  });
  expect(preflight.status).toBe(204);
  expect(preflight.headers.get('access-control-allow-origin')).toBe(origin);
  expect(preflight.headers.get('access-control-allow-headers')).toBe(asked);
  expect(preflight.headers.get('access-control-allow-methods')).toContain('DELETE');

  const { status, headers } = await callApi(backend, '/game/active', { headers: { origin } });
  expect(status).toBe(401);
  expect(headers.get('access-control-expose-headers')).toBe(
    'Date, Retry-After, RateLimit-Reset, RateLimit-Remaining, x-error-code',
  );
  expect(headers.get('cache-control')).toBe('no-store');
  expect(headers.get('date')).toBe(new Date(clock.now()).toUTCString());
});

test.each(['https://pedravox.example', 'http://localhost.example', 'null'])(
  'a page from %s may read nothing',
  async (origin) => {
    for (const address of ['/api/v1/auth/features', '/socket.io/?EIO=4&transport=polling']) {
      const { headers } = await fetch(backend.url + address, { headers: { origin } });
      expect(headers.get('access-control-allow-origin')).toBeNull();
    }
  },
);

test.each([
  ['/auth/login', { email: 'ana@pedravox.example' }],
  ['/auth/login', { email: ['ana@pedravox.example'], password: 'x' }],
  ['/auth/token/refresh', 'null'],
  ['/auth/token/refresh', '{"refreshToken": '],
  ['/analytics/socket-diagnostic', { reason: 7 }],
  ['/analytics/client-error', {}],
  ['/analytics/table-connection', { sessionId: 'a', events: Array(49).fill({}) }],
])('POST %s refuses the body %j', async (path, body) => {
  const { status, body: reply } = await callApi(backend, path, { body });
  expect({ status, code: reply.code }).toEqual({ status: 400, code: 'INVALID_REQUEST' });
  expect(reply.error).toMatch(/não está certo/);
  expect(backend.service.diagnostics).toEqual({
    clientErrors: new Map(),
    tableTraces: [],
    socketReasons: [],
  });
});

test('nobody holds up the others by a huge body', async () => {
  const body = { email: 'a@pedravox.example', password: 'x'.repeat(settings.largestMessageBytes) };
  expect(await callApi(backend, '/auth/login', { body })).toMatchObject({ status: 413 });
});

test('an error report that comes again counts once', async () => {
  const report = { reportId: 'one', source: 'app-boundary' };
  await callApi(backend, '/analytics/client-error', { body: report });
  await callApi(backend, '/analytics/client-error', { body: report });
  expect([...backend.service.diagnostics.clientErrors.values()]).toEqual([report]);
});

test('a player sees the own game only', async () => {
  const [ana, davi] = await Promise.all([signedInPlayer(backend), signedInPlayer(backend)]);
  const askedBy = async ({ accessToken }: typeof ana) =>
    (await callApi(backend, '/game/active', { token: accessToken })).body;
  const match = backend.service.matches.start({ mode: 'FFA_4P', players: [ana.id], fill: 'house' });
  const gameId = match.id;
  const game = { id: gameId, status: 'PLAYING', mode: 'FFA_4P', betAmount: 0 };
  expect([await askedBy(ana), await askedBy(davi)]).toEqual([{ game }, { game: null }]);
  match.leave(ana.id);
  expect(await askedBy(ana)).toEqual({ game: null });
});

test('an ordered answer comes in place of the real one, as often as ordered', async () => {
  const reply = { status: 429, body: { code: 'GLOBAL_RATE_LIMITED' }, headers: { 'retry-after': '20' } };
  backend.service.plannedReplies.add('/not/built/yet', reply, 2);
  const replies = [];
  for (let call = 0; call < 3; call += 1)
    replies.push(await callApi(backend, '/not/built/yet', { body: {} }));
  expect(replies.map(({ status }) => status)).toEqual([429, 429, 404]);
  expect(replies[0].headers.get('retry-after')).toBe('20');
});
