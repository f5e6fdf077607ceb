import type { Backend } from '../../backend/startBackend';
import type { AuthSession } from '../../src/store/userRecord';
import { TEST_PASSWORD } from './startTestBackend';
import { tapWire } from './tapWire';

/** What the device keeps when the app is closed. */
export interface Phone {
  plain: Map<string, string>;
  secure: Map<string, string>;
}

export const newPhone = (): Phone => ({ plain: new Map(), secure: new Map() });

interface Screen {
  route: string;
  params?: object;
}

function mockDevice({ plain, secure }: Phone, screen: Screen): void {
  jest.doMock('@react-native-async-storage/async-storage', () => ({
    getItem: async (key: string) => plain.get(key) ?? null,
    setItem: async (key: string, value: string) => void plain.set(key, value),
    removeItem: async (key: string) => void plain.delete(key),
    getAllKeys: async () => [...plain.keys()],
  }));
  jest.doMock('expo-secure-store', () => ({
    getItemAsync: async (key: string) => secure.get(key) ?? null,
    // Encryption takes its time; what follows a sign-in must wait for it.
    setItemAsync: async (key: string, value: string) => {
      await new Promise((resolve) => setImmediate(resolve));
      secure.set(key, value);
    },
    deleteItemAsync: async (key: string) => void secure.delete(key),
  }));
  const show = (route: string, params?: object) => {
    Object.assign(screen, { route, params });
    return true;
  };
  jest.doMock('../../src/navigation/navigationRef', () => ({
    navigationRef: { isReady: () => true, getCurrentRoute: () => screen },
    routeExists: () => true,
    currentRouteName: () => screen.route,
    openRoute: show,
    resetStackTo: show,
    replaceByRoute: show,
    resetToTable: (params: object) => show('Game', params),
  }));
}

/** Starts the app's own code without its screens. A second launch with the same phone is a restart. */
export function launchApp(backend: Pick<Backend, 'url'>, phone: Phone = newPhone(), route = 'Main') {
  const screen: Screen = { route };
  jest.resetModules();
  // The test winds the app's clock; what runs over the wire keeps its own time.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'clearImmediate', 'queueMicrotask'] });
  mockDevice(phone, screen);
  process.env.EXPO_PUBLIC_RAVELO_API_URL = `${backend.url}/api/v1`;
  process.env.EXPO_PUBLIC_RAVELO_SOCKET_URL = backend.url;
  // The same service under a second name stands for the other deployment.
  const elsewhere = backend.url.replace('localhost', '127.0.0.1');
  process.env.EXPO_PUBLIC_LEGACY_API_URL = `${elsewhere}/api/v1`;
  process.env.EXPO_PUBLIC_LEGACY_SOCKET_URL = elsewhere;

  const { api } = require('../../src/services/api') as typeof import('../../src/services/api');
  const { useAuthStore } =
    require('../../src/store/auth.store') as typeof import('../../src/store/auth.store');
  const { useToastStore } =
    require('../../src/store/toast.store') as typeof import('../../src/store/toast.store');
  const { openAuthSession } =
    require('../../src/accounts/signIn/authSession') as typeof import('../../src/accounts/signIn/authSession');
  const { connectServices } =
    require('../../src/shell/connectServices') as typeof import('../../src/shell/connectServices');
  connectServices();

  const toasts: string[] = [];
  useToastStore.subscribe((state, before) => {
    const added = state.toasts.filter((toast) => !before.toasts.includes(toast));
    toasts.push(...added.map(({ message }) => message));
  });

  const clearToasts = () => {
    useToastStore.setState({ toasts: [] });
    toasts.length = 0;
  };

  const signIn = async ({ email }: { email: string }) =>
    openAuthSession((await api.post<AuthSession>('/auth/login', { email, password: TEST_PASSWORD })).data);

  return { api, auth: useAuthStore, screen, toasts, clearToasts, signIn, ...tapWire() };
}

export type LaunchedApp = ReturnType<typeof launchApp>;
