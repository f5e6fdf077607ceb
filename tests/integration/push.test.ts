import { launchApp, newPhone, type Phone } from '../helpers/launchApp';
import { startTestBackend, type TestBackend } from '../helpers/startTestBackend';

const POST = 'POST /auth/push-token';
const DELETE = 'DELETE /auth/push-token';
const LOGOUT = 'POST /auth/logout';
const STATUS = 'GET /auth/push-token/status';
const PENDING = 'native_expo_push_pending_detach';

let backend: TestBackend;
let tokens = 0;

beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.close());

/** The system's side of notifications. */
const newSystem = () => ({
  permission: 'undetermined',
  answer: 'granted',
  token: `ExponentPushToken[${(tokens += 1)}]`,
  channels: [] as string[],
  /** Runs while the system asks for the token. */
  meanwhile: async () => {},
  cancelled: 0,
});

function launch(phone: Phone, system = newSystem(), projectId: string | null = 'praca-1') {
  jest.doMock('expo', () => ({ ...jest.requireActual<object>('expo'), isRunningInExpoGo: () => false }));
  jest.doMock('expo-constants', () => ({ expoConfig: { extra: { eas: { projectId } } } }));
  jest.doMock('expo-notifications', () => ({
    AndroidImportance: { HIGH: 4, DEFAULT: 3 },
    getPermissionsAsync: async () => ({ status: system.permission }),
    requestPermissionsAsync: async () => ({ status: (system.permission = system.answer) }),
    setNotificationChannelAsync: async (id: string) => void system.channels.push(id),
    getExpoPushTokenAsync: async () => {
      await system.meanwhile();
      return { data: system.token };
    },
    cancelAllScheduledNotificationsAsync: async () => void (system.cancelled += 1),
    setNotificationHandler: () => undefined,
  }));
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  const app = launchApp(backend, phone);
  const push =
    require('../../src/notifications/appNotifications') as typeof import('../../src/notifications/appNotifications');
  const sentPush = () => app.sent.splice(0).filter((request) => request.includes('push-token'));
  return { ...app, ...push, system, sentPush };
}

async function launchSignedIn(player = backend.ana, system?: ReturnType<typeof newSystem>) {
  const phone = newPhone();
  const app = launch(phone, system);
  await app.signIn(player);
  app.sent.length = 0;
  return { ...app, phone };
}

test('the phone is registered once the player wants it, and no more after the sign-out', async () => {
  const app = await launchSignedIn();
  expect(await app.areAppNotificationsActive()).toBe(false);
  expect(await app.requestAppNotificationActivation()).toEqual({ kind: 'activated' });
  expect(await app.requestAppNotificationActivation()).toEqual({ kind: 'already_active' });
  expect(app.sentPush()).toEqual([POST]);
  expect(app.system.channels).toEqual([
    'default',
    'match-proposals',
    'tournament-match-ready',
    'open-tables',
  ]);

  const reply = app.holdReply('/auth/push-token');
  const leaving = app.auth.getState().logout();
  await reply.answered;
  expect(app.sent).toEqual([DELETE]);
  reply.release();
  await leaving;
  expect(app.sent).toEqual([DELETE, LOGOUT]);
  expect([...app.phone.plain.keys()].filter((key) => key.startsWith('native_expo_push'))).toEqual([]);
  expect(app.system.cancelled).toBe(1);
});

test('a restored session registers the phone again, a fresh sign-in does not', async () => {
  const { phone, system, ...first } = await launchSignedIn();
  await first.activateAppNotifications();
  const next = launch(phone, system);
  await next.auth.getState().loadFromStorage();
  await next.until(() => next.sent.includes(POST));
  expect(await next.areAppNotificationsActive()).toBe(true);

  await next.auth.getState().logout();
  await next.signIn(backend.bia);
  next.sent.length = 0;
  expect(await next.areAppNotificationsActive()).toBe(false);
  expect(next.sentPush()).toEqual([]);
});

test('what the server could not hear at the sign-out it hears when the player is back', async () => {
  const { phone, system, ...app } = await launchSignedIn();
  await app.activateAppNotifications();
  backend.service.plannedReplies.add('/auth/push-token', { status: 503 });
  await app.auth.getState().logout();
  expect(JSON.parse(phone.plain.get(PENDING)!)).toEqual({ userId: backend.ana.id, token: system.token });

  await app.signIn(backend.bia);
  await app.auth.getState().logout();
  expect(phone.plain.has(PENDING)).toBe(true);
  await app.signIn(backend.ana);
  await app.api.get('/auth/me');
  phone.plain.set('notifications_enabled', '0');

  const next = launch(phone, system);
  await next.auth.getState().loadFromStorage();
  await next.until(() => !phone.plain.has(PENDING));
  expect(next.sentPush()).toEqual([DELETE]);
});

test.each<[string, Partial<ReturnType<typeof newSystem>>, object]>([
  ['refuses', { answer: 'denied' }, { kind: 'permission_denied', diagnosticCode: 'PERMISSION_DENIED' }],
  ['has no token', { token: '' }, { kind: 'error', diagnosticCode: 'EXPO_TOKEN_FAILED' }],
])('a system that %s leaves notifications off', async (_, answers, outcome) => {
  const app = await launchSignedIn(backend.ana, { ...newSystem(), ...answers });
  expect(await app.requestAppNotificationActivation()).toEqual(outcome);
  expect(await app.areAppNotificationsActive()).toBe(false);
  expect(app.sentPush()).toEqual([]);
});

test('a registration that is refused, or takes too long, is told apart', async () => {
  const app = await launchSignedIn();
  backend.service.plannedReplies.add('/auth/push-token', { status: 503 });
  expect(await app.requestAppNotificationActivation()).toMatchObject({ kind: 'backend_registration_failed' });

  let goOn = () => {};
  app.system.meanwhile = () => new Promise((resolve) => (goOn = resolve));
  const outcome = app.requestAppNotificationActivation();
  await jest.advanceTimersByTimeAsync(120_000);
  expect(await outcome).toEqual({ kind: 'timeout', diagnosticCode: 'ACTIVATION_TIMEOUT' });
  goOn();
  await app.until(() => app.sent.filter((request) => request === POST).length === 2);
  await app.until(() => app.phone.plain.get('notifications_enabled') === '1');
  expect(await app.areAppNotificationsActive()).toBe(true);
});

type Launched = Awaited<ReturnType<typeof launchSignedIn>>;
type HeldReply = ReturnType<Launched['holdReply']>;

const isSignedIn = (app: Launched, { id }: { id: string }) => app.auth.getState().user?.id === id;

async function signOutWhile(app: Launched, goOn: () => void) {
  const leaving = app.auth.getState().logout();
  goOn();
  await app.until(() => !isSignedIn(app, backend.ana));
  await leaving;
}

/** The server's answer to the player who leaves comes when the next one is there. */
async function handOver(app: Launched, { release }: HeldReply) {
  await signOutWhile(app, () => undefined);
  await app.signIn(backend.bia);
  await app.api.get('/auth/me');
  const activation = app.requestAppNotificationActivation();
  release();
  expect(await activation).toEqual({ kind: 'activated' });
}

test.each<
  [string, 'comes' | 'leaves', (app: Launched, reply: HeldReply) => unknown, string[], 'ana' | 'bia' | null]
>([
  ['the player stays', 'comes', (_, { release }) => release(), [POST], 'ana'],
  ['the answer is lost', 'comes', (_, { lose }) => lose(), [POST, DELETE], null],
  [
    'the player leaves',
    'comes',
    (app, { release }) => signOutWhile(app, release),
    [POST, DELETE, LOGOUT],
    null,
  ],
  [
    'the player leaves and the answer is lost',
    'comes',
    (app, { lose }) => signOutWhile(app, lose),
    [POST, DELETE, LOGOUT],
    null,
  ],
  ['the next player comes', 'comes', handOver, [POST, LOGOUT, DELETE, POST], 'bia'],
  ['the next player comes', 'leaves', handOver, [POST, DELETE, LOGOUT, POST], 'bia'],
])(
  'the phone calls whom it should: %s while the server hears who %s',
  async (_, step, goOn, told, called) => {
    const app = await launchSignedIn();
    if (step === 'leaves') await app.activateAppNotifications();
    const reply = app.holdReply('/auth/push-token');
    if (step === 'comes') {
      void app.requestAppNotificationActivation();
      await reply.answered;
    }
    await goOn(app, reply);
    const { plain } = app.phone;
    const isTold = () => app.sent.filter((request) => [POST, DELETE, LOGOUT].includes(request));
    await app.until(() => isTold().length >= told.length && !plain.has(PENDING));
    await app.until(
      () => plain.get('native_expo_push_user_id') === (called ? backend[called].id : undefined),
    );
    expect(isTold()).toEqual(told);
  },
);

test('a new token takes the place of the old one', async () => {
  const { phone, system, ...first } = await launchSignedIn();
  await first.activateAppNotifications();
  const next = launch(phone, { ...system, token: 'ExponentPushToken[new]' });
  await next.auth.getState().loadFromStorage();
  await next.until(() => next.sent.includes(DELETE));
  expect(next.sentPush()).toEqual([POST, DELETE]);
  expect(await next.areAppNotificationsActive()).toBe(true);
  expect(phone.plain.get('native_expo_push_token')).toBe('ExponentPushToken[new]');
});

test('an old no of the server turns nothing off that has been registered since', async () => {
  const { phone, system, ...first } = await launchSignedIn();
  await first.activateAppNotifications();
  await first.api.delete('/auth/push-token', { data: { token: system.token } });
  const next = launch(phone, system);
  const [status, registration] = [
    next.holdReply('/auth/push-token/status'),
    next.holdReply('/auth/push-token'),
  ];
  next.system.meanwhile = async () => {
    void next.areAppNotificationsActive();
    await status.answered;
  };
  await next.auth.getState().loadFromStorage();
  await registration.answered;
  status.release();
  registration.release();
  await next.until(() => next.sentPush().length > 0);
  expect(await next.areAppNotificationsActive()).toBe(true);
  expect(phone.plain.get('notifications_enabled')).toBe('1');
});

test('the server is asked now and then, and a phone that it has forgotten is off', async () => {
  const app = await launchSignedIn();
  await app.activateAppNotifications();
  await jest.advanceTimersByTimeAsync(119_000);
  expect(await app.areAppNotificationsActive()).toBe(true);
  expect(app.sentPush()).toEqual([POST]);

  await jest.advanceTimersByTimeAsync(1000);
  backend.service.plannedReplies.add('/auth/push-token/status', { status: 503 });
  expect(await app.areAppNotificationsActive()).toBe(true);
  await app.api.delete('/auth/push-token', { data: { token: app.system.token } });
  expect(await app.areAppNotificationsActive()).toBe(false);
  expect(app.sentPush()).toEqual([STATUS, DELETE, STATUS]);
  expect(await app.areAppNotificationsActive()).toBe(false);
  expect(app.sentPush()).toEqual([]);
  expect(app.phone.plain.get('notifications_enabled')).toBe('0');
});

test('a search waits three seconds at most for what the server knows of the phone', async () => {
  const { phone, system, ...first } = await launchSignedIn();
  await first.activateAppNotifications();
  await jest.advanceTimersByTimeAsync(120_000);
  const status = first.holdReply('/auth/push-token/status');
  const answer = first.areAppNotificationsActive();
  await status.answered;
  await jest.advanceTimersByTimeAsync(3000);
  // What it has said before.
  expect(await answer).toBe(true);
  status.release();
});

test('without the name of the project no token is asked for', async () => {
  const app = launch(newPhone(), newSystem(), null);
  await app.signIn(backend.ana);
  expect(await app.requestAppNotificationActivation()).toMatchObject({
    diagnosticCode: 'PROJECT_ID_MISSING',
  });
  expect(app.system.channels).toEqual([]);
});
