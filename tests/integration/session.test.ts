/*
 * Checks what becomes of a session when the server refuses the token, cannot renew it, has revoked
 * it or no longer knows the player. Each test signs Ana in on a new phone, changes the server's
 * state or plans a reply, and then compares statuses, renewals, toasts and the route. The backend
 * is shared by the tests, while phone and app are made anew.
 */
import { launchApp, newPhone } from '../helpers/launchApp';
import { startTestBackend, type TestBackend } from '../helpers/startTestBackend';

const REFRESH = 'POST /auth/token/refresh';
const EXPIRED = 'Sessão expirada. Faça login novamente.';

let backend: TestBackend;

beforeAll(async () => {
  backend = await startTestBackend();
});

afterAll(() => backend.close());

async function launchSignedIn() {
  const phone = newPhone();
  const app = launchApp(backend, phone);
  await app.signIn(backend.ana);
  // Emptied in place after the sign-in, so that refreshes counts only what the test itself sets
  // off.
  app.sent.length = 0;
  const refreshes = () => app.sent.filter((request) => request === REFRESH).length;
  return { ...app, phone, refreshes };
}

const ask = (app: Pick<ReturnType<typeof launchApp>, 'api'>, ...paths: string[]) =>
  Promise.allSettled(paths.map((path) => app.api.get(path)));

/**
 * A request that failed without any response gives undefined here, which matches no expected
 * status.
 */
const statuses = (outcomes: PromiseSettledResult<{ status: number }>[]) =>
  outcomes.map((outcome) =>
    outcome.status === 'fulfilled' ? outcome.value.status : outcome.reason.response?.status,
  );

test('renews an expired token once for all who were refused', async () => {
  const app = await launchSignedIn();
  // Its refusal is held back until the others have renewed the token. It then has to be repeated
  // with the new token and not start a second renewal.
  const straggler = app.holdReply('/cosmetics/balance');
  backend.service.sessions.expireAccess(backend.ana.id);
  const late = ask(app, '/cosmetics/balance');
  await straggler.answered;

  expect(statuses(await ask(app, '/auth/me', '/game/active', '/auth/me'))).toEqual([200, 200, 200]);
  straggler.release();

  expect(statuses(await late)).toEqual([200]);
  expect(app.refreshes()).toBe(1);
  expect(app.toasts).toEqual([]);
});

test('keeps the session while the server cannot renew the token, and waits as long as it was told', async () => {
  const app = await launchSignedIn();
  backend.service.sessions.expireAccess(backend.ana.id);
  backend.service.plannedReplies.add('/auth/token/refresh', {
    status: 503,
    headers: { 'retry-after': '30' },
  });

  expect(statuses(await ask(app, '/auth/me', '/game/active'))).toEqual([401, 401]);
  // At 29 of the 30 seconds a refused request must not try to renew yet, so the count stays at 1.
  jest.advanceTimersByTime(29_000);
  expect(statuses(await ask(app, '/auth/me'))).toEqual([401]);
  expect(app.refreshes()).toBe(1);

  jest.advanceTimersByTime(1000);
  expect(statuses(await ask(app, '/auth/me'))).toEqual([200]);
  expect(app.auth.getState().user?.id).toBe(backend.ana.id);
  expect(app.toasts).toEqual([]);
});

test('ends a revoked session once, however many requests notice', async () => {
  const app = await launchSignedIn();
  const signOuts = jest.fn();
  // Counts only the step from a user to none, not other changes of the store.
  app.auth.subscribe(({ user }, before) => {
    if (before.user && !user) signOuts();
  });
  backend.service.sessions.revokeAll(backend.ana.id);

  expect(statuses(await ask(app, '/auth/me', '/game/active', '/cosmetics/balance'))).toEqual([401, 401, 401]);
  await app.auth.getState().logout();

  expect(app.toasts).toEqual([EXPIRED]);
  expect(signOuts).toHaveBeenCalledTimes(1);
  expect(app.screen.route).toBe('Login');
  // Any token left behind would show up in this list. Only the device id outlives the session.
  expect([...app.phone.secure, ...app.phone.plain.keys()]).toEqual(['pv_client_device_id']);
});

test.each([403, 404])(
  'ends the session of a player whom the server no longer knows, told by a %i',
  async (status) => {
    const app = await launchSignedIn();
    backend.service.plannedReplies.add('/auth/me', {
      status,
      body: { error: 'Conta não encontrada.' },
    });
    await app.auth.getState().refreshUser();

    expect(app.toasts).toEqual(['Conta não encontrada.', EXPIRED]);
    expect(app.screen.route).toBe('Login');
    expect(app.auth.getState().user).toBeNull();
  },
);
