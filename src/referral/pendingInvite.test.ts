import type * as PendingInvites from './pendingInvite';

const mockStorage = { getItem: jest.fn(), setItem: jest.fn(), removeItem: jest.fn() };
const mockGetLaunchLink = jest.fn();
jest.mock('../platform/storage', () => mockStorage);
jest.mock('../platform/launchLinks', () => ({ getLaunchLink: mockGetLaunchLink }));

const KEY = '@pedravox_pending_invite';
const NOW = Date.parse('2027-01-01T12:00:00Z');
const DAY_MS = 86_400_000;

const device = new Map<string, string>();

/** Each launch begins with an empty memory and the device's storage. */
function launchApp(): typeof PendingInvites {
  jest.resetModules();
  return jest.requireActual('./pendingInvite');
}

const storedToken = () => JSON.parse(device.get(KEY) ?? 'null')?.token;

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  device.clear();
  mockStorage.getItem.mockImplementation(async (key: string) => device.get(key) ?? null);
  mockStorage.setItem.mockImplementation(async (key: string, value: string) => void device.set(key, value));
  mockStorage.removeItem.mockImplementation(async (key: string) => void device.delete(key));
});

afterEach(() => jest.useRealTimers());

test('an invite outlives the launch for one day', async () => {
  await launchApp().capturePendingInviteFromHref('/convite/abc');
  jest.setSystemTime(NOW + DAY_MS - 1);
  expect(await launchApp().peekPendingInviteToken()).toBe('abc');
  jest.setSystemTime(NOW + DAY_MS);
  expect(await launchApp().peekPendingInviteToken()).toBeNull();
  expect(device.has(KEY)).toBe(false);
});

test('a bare token of an older version gets a day from its first read', async () => {
  device.set(KEY, ' abc ');
  expect(await launchApp().peekPendingInviteToken()).toBe('abc');
  jest.setSystemTime(NOW + DAY_MS - 1);
  expect(await launchApp().peekPendingInviteToken()).toBe('abc');
  jest.setSystemTime(NOW + DAY_MS);
  expect(await launchApp().peekPendingInviteToken()).toBeNull();
});

test('a new link outranks the invite that an earlier launch captured as its third', async () => {
  device.set(KEY, JSON.stringify({ token: 'old', seq: 3, capturedAt: NOW }));
  const app = launchApp();
  expect(await app.peekPendingInviteToken()).toBe('old');
  expect(await app.capturePendingInviteFromHref('/convite/new')).toBe('new');
  expect(storedToken()).toBe('new');
});

test('a link that arrives while the stored invite is read wins', async () => {
  device.set(KEY, JSON.stringify({ token: 'old', seq: 3, capturedAt: NOW }));
  const app = launchApp();
  const peeked = app.peekPendingInviteToken();
  await app.capturePendingInviteFromHref('/convite/new');
  expect(await peeked).toBe('new');
  expect(storedToken()).toBe('new');
});

test.each([
  ['the newer invite', (app: typeof PendingInvites) => app.capturePendingInviteFromHref('/convite/b'), 'b'],
  ['nothing after it was answered', (app: typeof PendingInvites) => app.clearPendingInviteToken(), undefined],
])('the device keeps %s though the first write ends last', async (_, thenDo, token) => {
  let finishFirstWrite = () => {};
  mockStorage.setItem.mockImplementationOnce(async (key: string, value: string) => {
    await new Promise<void>((resolve) => {
      finishFirstWrite = resolve;
    });
    device.set(key, value);
  });
  const app = launchApp();
  const firstCapture = app.capturePendingInviteFromHref('/convite/a');
  await thenDo(app);
  finishFirstWrite();
  await firstCapture;
  expect(storedToken()).toBe(token);
});

test('an invite that cannot be stored is still held for this launch', async () => {
  mockStorage.setItem.mockRejectedValueOnce(new Error('disk full'));
  const app = launchApp();
  await expect(app.capturePendingInviteFromHref('/convite/abc')).rejects.toThrow('disk full');
  expect(await app.peekPendingInviteToken()).toBe('abc');
});

test('an answered invite is forgotten though the device fails to remove it', async () => {
  const app = launchApp();
  await app.capturePendingInviteFromHref('/convite/abc');
  mockStorage.removeItem.mockRejectedValue(new Error('locked'));
  await app.clearPendingInviteToken();
  expect(await app.peekPendingInviteToken()).toBeNull();
});

test.each([
  ['the invite of the launch link', async () => 'pedravox://convite/new', 'new'],
  ['the stored one after a plain start', async () => null, 'old'],
  ['the stored one when the platform fails', () => Promise.reject(new Error('no link')), 'old'],
])('starts with %s', async (_, launchLink, token) => {
  await launchApp().capturePendingInviteFromHref('/convite/old');
  mockGetLaunchLink.mockImplementation(launchLink);
  expect(await launchApp().capturePendingInviteFromNative()).toBe(token);
});
