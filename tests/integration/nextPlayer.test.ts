import type { GameState } from '../../src/table/rules/types';
import { launchApp, newPhone } from '../helpers/launchApp';
import { startTestBackend, type TestBackend } from '../helpers/startTestBackend';

let backend: TestBackend;

beforeAll(async () => {
  backend = await startTestBackend();
});

afterAll(() => backend.close());

async function launchWithAna() {
  const phone = newPhone();
  const app = launchApp(backend, phone);
  await app.signIn(backend.ana);
  app.sent.length = 0;
  return { ...app, phone };
}

type App = Awaited<ReturnType<typeof launchWithAna>>;

/** The store, the device and the server agree on who plays, and the player was told of no trouble. */
async function expectOnly({ id }: { id: string }, { api, auth, phone, toasts }: App): Promise<void> {
  const { user, accessToken } = auth.getState();
  expect(user?.id).toBe(id);
  expect((await api.get('/auth/me')).data).toMatchObject({ id });
  expect(phone.secure.get('access_token')).toBe(accessToken);
  expect(phone.plain.get('auth_user_cache')).toContain(id);
  expect(toasts).toEqual([]);
}

test.each([
  ['with the profile', () => undefined],
  ['refused', () => backend.service.sessions.revokeAll(backend.ana.id)],
  ['with an error', () => backend.service.plannedReplies.add('/auth/me', { status: 500 })],
  ['without an answer', () => backend.service.line(backend.ana.id).cut(60_000)],
])('a request of the former player that comes back late, %s, changes nothing', async (_, spoil) => {
  const app = await launchWithAna();
  const reply = app.holdReply('/auth/me');
  spoil();
  const late = app.auth.getState().refreshUser();
  await reply.answered;
  backend.service.line(backend.ana.id).cut(0);
  await app.signIn(backend.bia);
  app.sent.length = 0;

  reply.release();
  await late;

  expect(app.sent).toEqual([]);
  await expectOnly(backend.bia, app);
});

test('a token that is renewed for the former player is not kept', async () => {
  const app = await launchWithAna();
  backend.service.sessions.expireAccess(backend.ana.id);
  const renewal = app.holdReply('/auth/token/refresh');
  const late = app.api.get('/auth/me').catch(() => 'refused');
  await renewal.answered;
  await app.signIn(backend.bia);
  renewal.release();

  expect(await late).toBe('refused');
  await expectOnly(backend.bia, app);
});

test.each(['ana', 'bia'] as const)(
  'a sign-in (%s) while the former session still ends wins, and inherits neither socket nor table',
  async (name) => {
    const app = await launchWithAna();
    const { connectSocket } =
      require('../../src/services/socket') as typeof import('../../src/services/socket');
    const { useGameStore } =
      require('../../src/store/game.store') as typeof import('../../src/store/game.store');
    const socket = await connectSocket();
    useGameStore.getState().setGame({ id: 'table', status: 'playing' } as GameState);
    const farewell = app.holdReply('/auth/logout');
    const leaving = app.auth.getState().logout();
    await farewell.answered;

    await app.signIn(backend[name]);
    expect(socket.connected).toBe(false);
    expect(useGameStore.getState().currentGame).toBeNull();
    farewell.release();
    await leaving;
    await expectOnly(backend[name], app);
  },
);

test('a screen that finds the session over leads to the sign-in, but not away from the next player', async () => {
  const app = await launchWithAna();
  const { redirectToLoginForExpiredSession } =
    require('../../src/services/redirectToLoginForExpiredSession') as typeof import('../../src/services/redirectToLoginForExpiredSession');
  const farewell = app.holdReply('/auth/logout');
  const redirected = redirectToLoginForExpiredSession();
  await farewell.answered;
  await app.signIn(backend.bia);
  farewell.release();
  await redirected;
  expect(app.screen.route).toBe('Main');

  await redirectToLoginForExpiredSession();
  expect(app.screen.route).toBe('Login');
  expect(app.auth.getState().user).toBeNull();
});

test('a sign-out leaves nothing behind, whatever is still under way', async () => {
  const app = await launchWithAna();
  backend.service.sessions.expireAccess(backend.ana.id);
  const renewal = app.holdReply('/auth/token/refresh');
  const late = app.api.get('/game/active').catch(() => 'refused');
  await renewal.answered;
  await app.auth.getState().logout();
  renewal.release();

  expect(await late).toBe('refused');
  expect(app.auth.getState()).toMatchObject({ user: null, accessToken: null, refreshToken: null });
  expect([...app.phone.secure.keys(), ...app.phone.plain.keys()]).toEqual(['pv_client_device_id']);
});

test('a profile that was asked for during a sign-out does not bring the player back', async () => {
  const app = await launchWithAna();
  backend.service.plannedReplies.add('/auth/logout', { status: 503 });
  const farewell = app.holdReply('/auth/logout');
  const leaving = app.auth.getState().logout();
  await farewell.answered;
  const profile = app.holdReply('/auth/me');
  const late = app.auth.getState().refreshUser();
  await profile.answered;
  farewell.release();
  await leaving;
  profile.release();
  await late;

  expect(app.auth.getState().user).toBeNull();
  expect(app.phone.plain.has('auth_user_cache')).toBe(false);
});

test('what the server refuses during a sign-out is not reported as an expired session', async () => {
  const app = await launchWithAna();
  const farewell = app.holdReply('/auth/logout');
  const leaving = app.auth.getState().logout();
  await farewell.answered;
  await expect(app.api.get('/game/active')).rejects.toMatchObject({ response: { status: 401 } });
  farewell.release();
  await leaving;

  expect(app.toasts).toEqual([]);
});

test.each([
  ['once', 1, 'signed out'],
  ['at all', Infinity, 'Locked'],
])('a device that does not forget %s does not keep the player signed in', async (_, failures, outcome) => {
  const { auth, phone } = await launchWithAna();
  const forget = phone.secure.delete.bind(phone.secure);
  let left = failures;
  phone.secure.delete = (key) => {
    if (key === 'access_token' && left-- > 0) throw new Error('Locked');
    return forget(key);
  };
  const leaving = auth.getState().logout();
  expect(
    await leaving.then(
      () => 'signed out',
      ({ message }: Error) => message,
    ),
  ).toBe(outcome);
  expect(auth.getState()).toMatchObject({ user: null, accessToken: null });
  expect(phone.secure.has('refresh_token')).toBe(false);
});
