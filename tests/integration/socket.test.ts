/*
 * Runs the app's socket client against a backend whose lines can be cut, delayed, doubled and
 * shuffled, and checks which socket, session and route the player ends up with. launchSignedIn
 * joins the app with its client modules; the tests then disturb the server or the line and wait
 * through outcome, until and pass, which wind the app's clock in small steps. Players whose
 * account or line is changed for good are made anew, as the backend is shared. Each test has to
 * launch an app, since that sets the quit which runs after it.
 */
import { randomUUID } from 'node:crypto';
import { launchApp, newPhone, type LaunchedApp } from '../helpers/launchApp';
import { startTestBackend, TEST_PASSWORD, type TestBackend } from '../helpers/startTestBackend';

// The first launch after a change compiles the whole client.
const { setTimeout: setRealTimer } = globalThis;

let backend: TestBackend;
let quit: () => void;

beforeAll(async () => {
  backend = await startTestBackend();
});

afterEach(() => quit());

afterAll(() => backend.close());

async function launchSignedIn(player: { email: string } = backend.ana) {
  const phone = newPhone();
  const app = launchApp(backend, phone);
  // Required only once launchApp has run, so that these modules belong to this app's run and share
  // its state.
  const client = require('../../src/services/socket') as typeof import('../../src/services/socket');
  const endpoints = require('../../src/services/endpoints') as typeof import('../../src/services/endpoints');
  const connectivity =
    require('../../src/services/realtime/socketConnectivity') as typeof import('../../src/services/realtime/socketConnectivity');
  const { apiUrl } = require('../../src/services/api') as typeof import('../../src/services/api');
  quit = client.disconnectSocket;
  await app.signIn(player);
  app.sent.length = 0;

  /** What a feature hears that binds its handler once. */
  const listen = () => {
    const heard: string[] = [];
    // The returned function takes the handler off again, so that a socket which has been replaced
    // is no longer heard.
    client.observeSocket((socket) => {
      const note = ({ text }: { text: string }) => heard.push(text);
      socket.on('news', note);
      return () => socket.off('news', note);
    });
    return heard;
  };
  const refreshes = () => app.sent.filter((request) => request === 'POST /auth/token/refresh').length;
  return { ...app, phone, ...client, ...endpoints, ...connectivity, apiUrl, listen, refreshes };
}

async function launchWithNewPlayer() {
  // A random address gives each test its own player, so that a ban or a disturbed line does not
  // reach Ana or a later test.
  const email = `${randomUUID()}@jogo.example`;
  const { id } = await backend.addPlayer({ name: 'Caio', email, password: TEST_PASSWORD });
  return { id, email, app: await launchSignedIn({ email }) };
}

/** Winds the app's clock, and lets the wire keep pace. */
async function wind(ms: number): Promise<void> {
  await jest.advanceTimersByTimeAsync(ms);
  await new Promise((resolve) => setRealTimer(resolve, 1));
}

async function until(hasHappened: () => unknown): Promise<void> {
  // Gives up after about 2000 steps of 10 ms, some 20 seconds of the app's time, and prints the
  // source of the condition that never held.
  for (let steps = 0; !hasHappened(); steps += 1) {
    if (steps > 2000) throw new Error(`Waited in vain: ${hasHappened}`);
    await wind(10);
  }
}

async function pass(ms: number): Promise<void> {
  // Many small steps leave room for replies between the timers, which one long leap would not. The
  // time is rounded up to whole steps: 250 ms winds 300.
  for (let passedMs = 0; passedMs < ms; passedMs += 100) await wind(100);
}

async function outcome<Result>(promise: Promise<Result>): Promise<Result> {
  let isSettled = false;
  const settle = () => (isSettled = true);
  // Both handlers are given, so that a rejection also counts as settled and is not reported as
  // unhandled while the clock is being wound. The caller still receives it from the returned
  // promise.
  promise.then(settle, settle);
  await until(() => isSettled);
  return promise;
}

const tell = (player: { id: string }, text: string) =>
  backend.service.players.send(player.id, 'news', { text });

/** The request finds no way to the first deployment and moves on to the other. */
async function requestDuringCut({ api }: Pick<LaunchedApp, 'api'>, playerId: string): Promise<void> {
  const line = backend.service.line(playerId);
  line.cut(Infinity);
  // The caller needs only the move, so a failure of the request itself is dropped.
  await outcome(api.get('/auth/me').catch(() => undefined));
  line.cut(0);
}

test('an expired token is renewed once, and every feature moves to the new socket', async () => {
  const app = await launchSignedIn();
  const instances = new Set<unknown>();
  app.subscribeSocketInstance((socket) => socket && instances.add(socket));
  backend.service.sessions.expireAccess(backend.ana.id);
  const features = [app.listen(), app.listen()];
  await outcome(app.connectSocket());
  tell(backend.ana, 'hello');
  await until(() => features[1].length);
  expect(features).toEqual([['hello'], ['hello']]);
  // One socket was refused with the expired token, the other was opened with the new one.
  expect(instances.size).toBe(2);
  expect(app.refreshes()).toBe(1);
});

test.each([
  ['the socket alone', []],
  ['the socket and a request at once', ['/game/active']],
])('a revoked session ends once, noticed by %s', async (_, paths) => {
  const app = await launchSignedIn();
  backend.service.sessions.revokeAll(backend.ana.id);
  // Started before the connect and not awaited, so that both run into the revoked session
  // together. With no paths this settles at once.
  const requests = Promise.allSettled(paths.map((path) => app.api.get(path)));
  await expect(outcome(app.connectSocket())).rejects.toThrow();
  await outcome(requests);
  // Leaves time for a late retry, which would show as a second toast or a new socket.
  await pass(5000);
  expect(app.auth.getState().user).toBeNull();
  expect(app.getSocket()).toBeNull();
  expect(app.toasts).toHaveLength(1);
  expect(app.screen.route).toBe('Login');
});

test('a session that vanishes from the device during a connect ends it', async () => {
  const app = await launchSignedIn();
  const { removeStoredTokens } =
    require('../../src/services/tokenStorage') as typeof import('../../src/services/tokenStorage');
  // Fires as soon as there is a socket, so the tokens vanish when the connect has begun but is not
  // finished.
  app.subscribeSocketInstance((socket) => socket && void removeStoredTokens());
  await expect(outcome(app.connectSocket())).rejects.toMatchObject({ code: 'SESSION_REQUIRED' });
  expect(app.getSocket()).toBeNull();
});

test('a cut line comes back by itself with its handlers, though the token ran out meanwhile', async () => {
  const app = await launchSignedIn();
  const heard = app.listen();
  const socket = await outcome(app.connectSocket());
  const line = backend.service.line(backend.ana.id);
  line.cut(Infinity);
  // The token expires while the line is down, so the reconnect has to renew it before it can
  // succeed.
  backend.service.sessions.expireAccess(backend.ana.id);
  await until(() => !socket.connected);
  await pass(5000);
  line.cut(0);
  await until(() => socket.connected);
  tell(backend.ana, 'back');
  await until(() => heard.length);
  expect(heard).toEqual(['back']);
  // It is the same instance as before the cut, which is why its handlers are still bound.
  expect(app.getSocket()).toBe(socket);
  expect(app.toasts).toEqual([]);
});

test('a line that doubles and shuffles what it carries costs neither the session nor an event', async () => {
  const { id, app } = await launchWithNewPlayer();
  const line = backend.service.line(id);
  line.double(true);
  line.reorder(true);
  backend.service.sessions.expireAccess(id);
  const heard = app.listen();
  // The requests and the connect start together with an expired token and have to share one
  // renewal.
  const requests = Promise.all(['/auth/me', '/game/active'].map((path) => app.api.get(path)));
  const socket = await outcome(app.connectSocket());
  const statuses = (await outcome(requests)).map(({ status }) => status);
  for (const text of ['one', 'two', 'three']) tell({ id }, text);
  // Three texts, each delivered twice, make six. The sets below then leave out both the copies and
  // the order.
  await until(() => heard.length === 6);

  expect(statuses).toEqual([200, 200]);
  expect(app.refreshes()).toBe(1);
  expect(new Set(heard)).toEqual(new Set(['one', 'two', 'three']));
  expect(socket.connected).toBe(true);
  expect(app.toasts).toEqual([]);
});

describe('an account that is shut out', () => {
  // Undoes each of the restrictions in the table below, whichever one the case has set.
  const OPEN = { status: 'ACTIVE', selfExcludedUntil: null, credentialsRequired: false } as const;

  test.each([
    ['banned', { status: 'BANNED' }, 'Login'],
    ['self-excluded', { selfExcludedUntil: Infinity }, 'Wallet'],
    ['without a password', { credentialsRequired: true }, 'LegacyCredentialSetup'],
  ] as const)('%s: is told once, and knocks again after the next sign-in', async (_, restriction, route) => {
    const { id, email, app } = await launchWithNewPlayer();
    backend.service.accounts.change(id, restriction);
    await expect(outcome(app.connectSocket())).rejects.toThrow();
    await pass(1000);
    expect(app.screen.route).toBe(route);

    // Serves as a marker: if a later refusal led the player away again, the route would no longer
    // be Terms.
    app.screen.route = 'Terms';
    await expect(outcome(app.connectSocket())).rejects.toThrow();
    // A restored network is a usual reason to reconnect, but must not bring the notice back while
    // the account is shut.
    app.notifyNetworkRestored();
    await pass(10_000);
    expect(app.screen.route).toBe('Terms');

    backend.service.accounts.change(id, OPEN);
    await app.signIn({ email });
    expect((await outcome(app.connectSocket())).connected).toBe(true);
  });

  test('during a break of the line: stays out, and is back at once after the next sign-in', async () => {
    const { id, email, app } = await launchWithNewPlayer();
    const line = backend.service.line(id);
    await outcome(app.connectSocket());
    backend.service.accounts.change(id, { selfExcludedUntil: Infinity });
    // The break forces a reconnect, and only that meets the exclusion, since the socket was open
    // before the account changed.
    line.cut(Infinity);
    line.cut(0);
    await until(() => app.screen.route === 'Wallet');

    app.screen.route = 'Terms';
    // Moving to the other deployment must not send the player off a second time either.
    await requestDuringCut(app, id);
    await pass(10_000);
    expect(app.screen.route).toBe('Terms');

    backend.service.accounts.change(id, OPEN);
    await app.signIn({ email });
    const start = Date.now();
    await outcome(app.connectSocket());
    // Measured on the app's clock: no pause left over from the earlier refusals may hold up the
    // new connect.
    expect(Date.now() - start).toBeLessThan(2000);
  });
});

test('a sign-out during a connect ends it', async () => {
  const app = await launchSignedIn();
  const line = backend.service.line(backend.ana.id);
  // The long delay keeps the connect unfinished, so that the sign-out is sure to fall in the
  // middle of it.
  line.delay(60_000);
  const connecting = outcome(app.connectSocket());
  await until(() => app.getSocket());
  const socket = app.getSocket();
  const start = Date.now();
  app.disconnectSocket();
  await expect(connecting).rejects.toMatchObject({ code: 'UNSTABLE_CONNECTION' });
  expect(Date.now() - start).toBeLessThan(1000);
  line.delay(0);
  // With the delay gone, late answers can still come in. None of them may revive the socket.
  await pass(5000);
  expect(socket?.connected).toBe(false);
  expect(app.getSocket()).toBeNull();
});

test.each([
  ['after a sign-out', true],
  ['in the middle of a sign-out', false],
])('who signs in %s gets a socket of their own', async (_, isOver) => {
  const app = await launchSignedIn();
  const heard = app.listen();
  const former = await outcome(app.connectSocket());
  // Holding the reply to Ana's sign-out lets the test choose whether Bia signs in after it or
  // while it is still open.
  const farewell = app.holdReply('/auth/logout');
  const leaving = app.auth.getState().logout();
  await farewell.answered;
  if (isOver) {
    farewell.release();
    await leaving;
  }
  await app.signIn(backend.bia);
  const socket = await outcome(app.connectSocket());
  // In the second case Ana's sign-out ends only here, when Bia is already connected, and must not
  // take Bia's socket down.
  farewell.release();
  await leaving;

  tell(backend.ana, 'for Ana');
  tell(backend.bia, 'for Bia');
  await until(() => heard.length);
  // Ana's text was sent first, so a handler still bound to the former socket would most likely
  // have heard it by now.
  expect(heard).toEqual(['for Bia']);
  expect([former.connected, socket.connected]).toEqual([false, true]);
});

describe('a deployment whose socket cannot be reached', () => {
  test.each([
    ['is left for the other one', false, 'legacy'],
    ['is kept while a table is open', true, 'ravelo'],
  ])('with a name that does not resolve %s', async (_, isTableOpen, endpoint) => {
    const app = await launchSignedIn();
    app.TRUSTED_ENDPOINTS[0].socketOrigin = 'http://nowhere.invalid';
    app.setMatchTransportLocked(isTableOpen);
    // Turned into a boolean because the cases differ: without a table the connect succeeds over
    // the other deployment, with one it is rejected and the endpoint stays.
    const isConnected = await outcome(app.connectSocket()).then(
      () => true,
      () => false,
    );
    expect(isConnected).toBe(!isTableOpen);
    expect(app.currentEndpoint().id).toBe(endpoint);
    // Requests have to go to the same deployment as the socket.
    expect(app.apiUrl('')).toContain(app.currentEndpoint().apiBase);
  });

  test('is left as soon as the requests go elsewhere', async () => {
    const app = await launchSignedIn();
    // Here the name does resolve but the connection fails. The connect alone does not change the
    // deployment; the socket follows once a request has moved.
    app.TRUSTED_ENDPOINTS[0].socketOrigin = 'http://localhost:1';
    await expect(outcome(app.connectSocket())).rejects.toThrow();
    await requestDuringCut(app, backend.ana.id);
    await until(() => app.getSocket()?.connected);
    expect(app.currentEndpoint().id).toBe('legacy');
  });
});
