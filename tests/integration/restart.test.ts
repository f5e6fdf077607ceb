import { launchApp, newPhone, type LaunchedApp, type Phone } from '../helpers/launchApp';
import { startTestBackend, type TestBackend } from '../helpers/startTestBackend';

let backend: TestBackend;

beforeAll(async () => {
  backend = await startTestBackend();
});

afterAll(() => backend.close());

/** A phone on which Ana signed in before the app was closed. */
async function phoneOfAna(): Promise<Phone> {
  const phone = newPhone();
  const app = launchApp(backend, phone);
  await app.signIn(backend.ana);
  await app.auth.getState().refreshUser();
  return phone;
}

/** Starts the app again, up to what the splash waits for. */
async function restart(phone: Phone): Promise<LaunchedApp> {
  const app = launchApp(backend, phone, 'Splash');
  await app.auth.getState().loadFromStorage();
  return app;
}

test('goes on with the remembered player while the server is in trouble, then with the whole profile', async () => {
  const phone = await phoneOfAna();
  backend.service.plannedReplies.add('/auth/me', { status: 503 }, 3);
  const app = await restart(phone);
  const { user } = app.auth.getState();
  expect(user).toMatchObject({ id: backend.ana.id, name: 'Ana' });
  expect(user?.wallet).toBeUndefined();

  const startedAt = Date.now();
  await app.until(() => app.auth.getState().user?.wallet);
  expect(app.sent).toEqual(Array(4).fill('GET /auth/me'));
  expect(Date.now() - startedAt).toBeGreaterThanOrEqual(1000 + 2000 + 4000);
});

test('rests after five vain retries and keeps the session', async () => {
  const phone = await phoneOfAna();
  backend.service.plannedReplies.add('/auth/me', { status: 503 }, 6);
  const app = await restart(phone);
  await app.until(() => app.sent.length === 6);
  const lastAt = Date.now();
  await app.until(() => Date.now() >= lastAt + 60_000);
  expect(app.sent).toHaveLength(6);
  expect(app.auth.getState().user?.id).toBe(backend.ana.id);
  expect(phone.secure.size).toBe(2);
});

test('a session that turns out to be over under the splash still ends in the app', async () => {
  const phone = await phoneOfAna();
  backend.service.plannedReplies.add('/auth/me', { status: 408 });
  backend.service.sessions.revokeAll(backend.ana.id);
  const app = await restart(phone);
  await app.api.get('/game/active').catch(() => undefined);
  expect(app.toasts).toEqual([]);

  app.screen.route = 'Main';
  await app.api.get('/game/active').catch(() => undefined);
  await app.auth.getState().logout();
  expect(app.toasts).toEqual(['Sessão expirada. Faça login novamente.']);
  expect(app.screen.route).toBe('Login');
  expect(app.auth.getState().user).toBeNull();
});

test.each([
  ['no refresh token', (phone: Phone) => phone.secure.delete('refresh_token')],
  ['an empty access token', (phone: Phone) => phone.secure.set('access_token', ' ')],
  [
    'tokens that no server gave out',
    (phone: Phone) => {
      phone.secure.set('access_token', 'não é um token\n');
      phone.secure.set('refresh_token', '{}');
    },
  ],
])('starts signed out with %s', async (_, spoil) => {
  const phone = await phoneOfAna();
  spoil(phone);
  const app = await restart(phone);
  expect(app.auth.getState().user).toBeNull();
  expect(app.toasts).toEqual([]);
  await app.signIn(backend.bia);
  expect(app.auth.getState().user?.id).toBe(backend.bia.id);
});

test.each(['{', 'null', '{"id":7}', '"Ana"'])(
  'does without a remembered player that reads %s',
  async (stored) => {
    const phone = await phoneOfAna();
    phone.plain.set('auth_user_cache', stored);
    backend.service.plannedReplies.add('/auth/me', { status: 503 });
    const app = await restart(phone);
    expect(app.auth.getState()).toMatchObject({ user: null, accessToken: phone.secure.get('access_token') });
    await app.until(() => app.auth.getState().user);
    expect(app.auth.getState().user?.id).toBe(backend.ana.id);
  },
);

test('at the table of a tournament it still knows whose that is', async () => {
  const app = await restart(await phoneOfAna());
  const game = { id: 'g1', status: 'PLAYING', tournamentId: 'cup' };
  backend.service.plannedReplies.add('/game/active', { status: 200, body: { game } });
  const { chooseFirstRoute } =
    require('../../src/shell/splash/firstRoute') as typeof import('../../src/shell/splash/firstRoute');
  const { tournamentOfTable } =
    require('../../src/table/session/tournamentOfTable') as typeof import('../../src/table/session/tournamentOfTable');
  const route = await chooseFirstRoute(new AbortController().signal, null);
  expect(route).toEqual({ name: 'Game', params: { gameId: 'g1' } });
  expect(tournamentOfTable({ gameId: 'g1' } as Parameters<typeof tournamentOfTable>[0])).toBe('cup');
  expect(app.toasts).toEqual([]);
});

test('takes over the tokens of an older installation, and leaves no copy that could outlive a sign-out', async () => {
  const phone = await phoneOfAna();
  phone.secure.forEach((value, key) => phone.plain.set(key, value));
  phone.secure.clear();
  const app = await restart(phone);
  expect(app.auth.getState().user?.id).toBe(backend.ana.id);
  expect(phone.plain.has('access_token') || phone.plain.has('refresh_token')).toBe(false);
  await app.auth.getState().logout();
  expect((await restart(phone)).auth.getState().user).toBeNull();
});
