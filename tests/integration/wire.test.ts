/*
 * Checks what the app's HTTP client puts on the wire and what it does when a request is refused,
 * lost or limited. Two tests read the requests from a bare local server, where hear records each
 * one and replies with what the test's answer function returns. The others use the service itself,
 * with cut lines, held replies and planned replies. A test has to set answer before it sends
 * anything to the local server.
 */
import {
  createServer,
  type IncomingHttpHeaders,
  type IncomingMessage,
  type Server,
  type ServerResponse,
} from 'node:http';
import type { AddressInfo } from 'node:net';
import { launchApp, newPhone } from '../helpers/launchApp';
import { startTestBackend, type TestBackend } from '../helpers/startTestBackend';

interface Heard {
  address: string;
  headers: IncomingHttpHeaders;
  body: string;
}

let backend: TestBackend;
let listener: Server;
let listenerUrl: string;
let heard: Heard[];
let answer: (request: Heard) => { status: number; body?: object };

async function hear(request: IncomingMessage, reply: ServerResponse): Promise<void> {
  const body = (await request.toArray()).join('');
  const entry = { address: request.url ?? '', headers: request.headers, body };
  heard.push(entry);
  // An answer without a body is sent as {}, so that the client still receives valid JSON.
  const { status, body: content = {} } = answer(entry);
  reply.writeHead(status, { 'content-type': 'application/json' }).end(JSON.stringify(content));
}

/** Beside the service stands a server that only listens, and answers as the test says. */
beforeAll(async () => {
  backend = await startTestBackend();
  listener = createServer((request, reply) => void hear(request, reply));
  // Port 0 lets the system choose a free port, which is read back for the URL below.
  await new Promise<void>((resolve) => listener.listen(0, '127.0.0.1', resolve));
  listenerUrl = `http://localhost:${(listener.address() as AddressInfo).port}`;
});

beforeEach(() => {
  heard = [];
});

afterAll(() => {
  listener.close();
  return backend.close();
});

async function launchSignedIn() {
  const app = launchApp(backend);
  await app.signIn(backend.ana);
  app.sent.length = 0;
  return app;
}

test('a stranger sees no credential and moves no session', async () => {
  const app = await launchSignedIn();
  // A 401 from a foreign server says nothing about the player's session, so it must cause neither
  // a toast nor a sign-out.
  answer = ({ address }) => ({ status: address === '/refused' ? 401 : 200 });
  // The path looks like one of the service's own, so only the origin can tell that this is a
  // stranger.
  await app.api.get(`${listenerUrl}/api/v1/cosmetics/items/picture.png`);
  // Even a credential that the caller has set must not leave for a foreign origin.
  await app.api.get(`${listenerUrl}/picture`, { headers: { Authorization: 'Bearer of-a-caller' } });
  await app.api.get(`${listenerUrl}/refused`).catch(() => undefined);

  expect(heard).toHaveLength(3);
  heard.forEach(({ headers }) => {
    expect(headers).not.toHaveProperty('authorization');
    expect(headers).not.toHaveProperty('x-device-id');
  });
  expect(app.toasts).toEqual([]);
  expect(app.auth.getState().user?.id).toBe(backend.ana.id);
});

test('an order that is sent again with a new token is the same order', async () => {
  const phone = newPhone();
  phone.secure.set('access_token', 'old').set('refresh_token', 'old-refresh');
  // Five characters are fewer than the 12 that the pattern below asks for, so the app has to make
  // a new id and store it.
  phone.plain.set('pv_client_device_id', 'short');
  const app = launchApp({ url: listenerUrl }, phone);
  // Only the new token is accepted, so one order makes three requests: refused, renewed, sent
  // again.
  answer = ({ address, headers }) => {
    if (address.endsWith('/auth/token/refresh'))
      return { status: 200, body: { accessToken: 'new', refreshToken: 'new-refresh' } };
    return { status: headers.authorization === 'Bearer new' ? 200 : 401 };
  };
  // The accent and the quotes would reveal a body that was encoded a second time for the repeat.
  const order = { amount: 50, note: 'três "pedras"' };
  await app.api.post('/wallet/withdraw', order, { headers: { 'Idempotency-Key': 'once' } });

  const [first, renewal, second] = heard;
  expect(JSON.parse(first.body)).toEqual(order);
  expect(JSON.parse(renewal.body)).toEqual({ refreshToken: 'old-refresh' });
  expect(renewal.headers).not.toHaveProperty('authorization');
  // Address, body and all headers but the token are equal. The idempotency key is among them, by
  // which a server can recognise the repeat.
  expect(second).toEqual({ ...first, headers: { ...first.headers, authorization: 'Bearer new' } });
  expect(second.headers['x-device-id']).toBe(phone.plain.get('pv_client_device_id'));
  expect(second.headers).toMatchObject({
    'content-type': 'application/json',
    'idempotency-key': 'once',
    'x-pv-modes': 'INDIVIDUAL_1V1,FFA_4P,DOUBLES_SOLO',
    'x-device-id': expect.stringMatching(/^[\w.-]{12,128}$/),
  });
});

test('a lost question is asked once more of the other deployment, a lost order is not', async () => {
  const app = await launchSignedIn();
  const { currentEndpoint } =
    require('../../src/services/endpoints') as typeof import('../../src/services/endpoints');
  const line = backend.service.line(backend.ana.id);
  line.cut(60_000);
  // After a lost connection the app cannot know whether the order was carried out, so sending it
  // again might do so twice.
  await expect(app.api.post('/analytics/activity', {})).rejects.toHaveProperty('code', 'ECONNRESET');
  expect(app.sent).toEqual(['POST /analytics/activity']);
  expect(currentEndpoint().id).toBe('ravelo');

  // The loss is kept from the app until the line is mended. The first try is thus lost for
  // certain, while the repeat finds a working line.
  const lost = app.holdReply('/auth/me');
  const question = app.api.get('/auth/me');
  await lost.answered;
  line.cut(0);
  lost.release();
  expect((await question).status).toBe(200);
  expect(currentEndpoint().id).toBe('legacy');
});

test('all questions that were under way when the deployment died move to the other one', async () => {
  const app = await launchSignedIn();
  const line = backend.service.line(backend.ana.id);
  line.cut(60_000);
  const paths = ['/auth/me', '/cosmetics/balance', '/game/config'];
  const lost = paths.map((path) => app.holdReply(path));
  const questions = Promise.all(paths.map((path) => app.api.get(path)));
  // All three are lost before the app hears of any. The first failure moves the endpoint, and the
  // other two, sent to the old one, must still be repeated.
  await Promise.all(lost.map(({ answered }) => answered));
  line.cut(0);
  lost.forEach(({ release }) => release());
  expect((await questions).map(({ status }) => status)).toEqual([200, 200, 200]);
  expect(app.toasts).toEqual([]);
});

test('the general limiter silences the background polls for its time, and nothing else', async () => {
  const app = await launchSignedIn();
  backend.service.plannedReplies.add('/cosmetics/balance', {
    status: 429,
    body: { code: 'GLOBAL_RATE_LIMITED' },
    headers: { 'retry-after': '20' },
  });
  await app.api.get('/cosmetics/balance').catch(() => undefined);
  expect(app.toasts).toEqual(['Muitas requisições. Aguarde um momento.']);

  // The query does not hide the poll from the cooldown, which turns it away with an error of its
  // own.
  await expect(app.api.get('/game/active?since=1')).rejects.toThrow('RATE_LIMIT_COOLDOWN');
  // Asked within the same 20 seconds: what is not a background poll still goes through.
  expect((await app.api.get('/cosmetics/balance')).status).toBe(200);
  jest.advanceTimersByTime(20_000);
  expect((await app.api.get('/game/active')).status).toBe(200);
  // Still the one toast from the limiter, so the rejected poll has told the player nothing.
  expect(app.toasts).toHaveLength(1);
});
