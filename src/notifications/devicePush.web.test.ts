import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { useSettingsStore } from '../store/settings.store';
import type { UserRecord } from '../store/userRecord';
import { bindPushWorker, findPushWorker } from './device/pushWorker';
import { detachPush, isPushActive, registerPush } from './devicePush.web';

jest.mock('../services/api', () => ({ api: { get: jest.fn(), post: jest.fn(), delete: jest.fn() } }));
jest.mock('../platform/browserPush', () => ({ supportsWebPush: () => true }));
jest.mock('../utils/buildSettings', () => ({
  ...jest.requireActual<object>('../utils/buildSettings'),
  WEB_PUSH_KEY: `BA${'A'.repeat(85)}`,
}));
jest.mock('./device/pushWorker', () => ({
  bindPushWorker: jest.fn(),
  findPushWorker: jest.fn(async () => mockBrowser.worker),
  startPushWorker: jest.fn(async () => mockBrowser.worker),
}));

interface Subscription {
  endpoint: string;
  toJSON: () => object;
  unsubscribe: () => Promise<void>;
}

/** A browser has one subscription at a time, and its worker calls one player. */
const mockBrowser = {
  subscription: null as Subscription | null,
  calls: null as string | null,
  worker: {
    pushManager: {
      getSubscription: async () => mockBrowser.subscription,
      subscribe: async () => {
        const own: Subscription = {
          endpoint: 'https://push.example/1',
          toJSON: () => ({ endpoint: own.endpoint }),
          unsubscribe: async () => void (mockBrowser.subscription = null),
        };
        return (mockBrowser.subscription = own);
      },
    },
  },
};

const settle = () => jest.advanceTimersByTimeAsync(0);
const signIn = (id: string) => useAuthStore.setState({ user: { id } as UserRecord });

/** The service answers the next registration when the test says so. */
function holdAnswer() {
  let answer = { take: () => {}, fail: () => {} };
  const held = new Promise((resolve, reject) => {
    answer = { take: () => resolve({}), fail: () => reject(new Error('Network Error')) };
  });
  jest.mocked(api.post).mockReturnValueOnce(held as never);
  return answer;
}

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(globalThis, { Notification: { permission: 'granted' } });
  Object.assign(mockBrowser, { subscription: null, calls: null });
  jest.mocked(bindPushWorker).mockImplementation(async (_, userId) => void (mockBrowser.calls = userId));
  signIn('ana');
});

async function leaveTo(id: string) {
  await detachPush();
  signIn(id);
}

test.each<[string, string, () => Promise<unknown>]>([
  ['has left the browser to another', 'bia', () => leaveTo('bia')],
  ['tries again after a long wait', 'ana', () => jest.advanceTimersByTimeAsync(25_000)],
])('a registration that fails late takes nothing from a player who %s', async (_, next, goOn) => {
  const first = holdAnswer();
  const outcome = registerPush('ana').catch(() => 'failed');
  await settle();
  await goOn();
  await registerPush(next);
  first.fail();
  expect(await outcome).toBe('failed');
  await settle();
  expect(mockBrowser.calls).toBe(next);
  expect(await isPushActive(next)).toBe(true);
});

test('the end of a wait ends no registration but its own', async () => {
  holdAnswer();
  const first = registerPush('ana').catch(() => 'failed');
  await jest.advanceTimersByTimeAsync(20_000);
  await leaveTo('bia');
  const second = holdAnswer();
  const registration = registerPush('bia');
  await jest.advanceTimersByTimeAsync(5000);
  expect(await first).toBe('failed');
  second.take();
  await registration;
  expect(await isPushActive('bia')).toBe(true);
});

test('a player who leaves while being registered is called no more', async () => {
  const answer = holdAnswer();
  const outcome = registerPush('ana').catch(({ message }: Error) => message);
  await settle();
  await leaveTo('bia');
  answer.take();
  expect(await outcome).toMatch(/registrar este aparelho/);
  expect(mockBrowser).toMatchObject({ subscription: null, calls: null });
  expect(await isPushActive('ana')).toBe(false);
});

test('whoever leaves is forgotten, also by a browser that has dropped the subscription itself', async () => {
  await registerPush('ana');
  mockBrowser.subscription = null;
  await detachPush();
  expect(mockBrowser.calls).toBeNull();
  jest.mocked(findPushWorker).mockRejectedValueOnce(new Error('The operation is insecure.'));
  await expect(detachPush()).resolves.toBeUndefined();
});

test.each<[string, () => Promise<unknown>, boolean]>([
  ['has lost its subscription to', async () => ({ data: { active: false } }), false],
  ['knows', async () => ({ data: { active: true } }), true],
  ['cannot tell of', async () => Promise.reject(new Error('Network Error')), true],
])('a browser that the server %s shows notifications as they are', async (_, answer, isOn) => {
  await registerPush('ana');
  useSettingsStore.setState({ notificationsEnabled: true });
  jest.mocked(api.get).mockImplementation(answer as never);
  expect(await isPushActive('ana')).toBe(true);
  expect(api.get).not.toHaveBeenCalled();
  jest.advanceTimersByTime(120_000);
  expect(await isPushActive('ana')).toBe(isOn);
  expect(useSettingsStore.getState().notificationsEnabled).toBe(isOn);
  expect(mockBrowser.calls).toBe(isOn ? 'ana' : null);
});
