import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { navigationRef, openRoute } from '../navigation/navigationRef';
import type { RouteName, RouteParams } from '../navigation/routes';
import { subscribeAppState } from '../platform/appState';
import { navigateToGameFromMatchFound } from '../services/activeGameNavigation';
import { api } from '../services/api';
import { observeSocket, type AppSocket } from '../services/socket';
import { useAuthStore } from '../store/auth.store';
import { ActiveGameRecoveryHost } from './ActiveGameRecoveryHost';

jest.mock('../services/api', () => ({ api: { get: jest.fn() } }));
jest.mock('../services/socket', () => ({
  getSocket: () => ({ connected: true }),
  observeSocket: jest.fn(() => () => undefined),
}));
jest.mock('../platform/appState', () => ({
  currentAppState: () => 'active',
  subscribeAppState: jest.fn(() => () => undefined),
}));

const Stack = createNativeStackNavigator<RouteParams>();
const NoScreen = () => null;
const ROUTES: RouteName[] = ['Main', 'Game', 'Wallet', 'ChallengeInvite'];
const POLL_MS = 10_000;

const get = jest.mocked(api.get);
const serverSays = (game: object | null) => get.mockResolvedValue({ data: { game } } as never);
const PLAYING = { id: 'game-1', status: 'PLAYING' };

async function openApp(initialRouteName: RouteName) {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator initialRouteName={initialRouteName} screenOptions={{ animation: 'none' }}>
        {ROUTES.map((name) => (
          <Stack.Screen key={name} name={name} component={NoScreen} />
        ))}
      </Stack.Navigator>
      <ActiveGameRecoveryHost />
    </NavigationContainer>,
  );
  await act(async () => undefined);
}

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const stack = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

beforeEach(() => {
  jest.useFakeTimers();
  useAuthStore.setState({ user: { id: 'player-1' } });
  serverSays(null);
});
afterEach(() => jest.useRealTimers());

test('a poll leads to the running game once', async () => {
  await openApp('Main');
  expect(stack()).toEqual(['Main']);
  serverSays(PLAYING);
  await pass(3 * POLL_MS);
  expect(stack()).toEqual(['Main', 'Game']);
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ gameId: 'game-1' });
});

test('a connected socket and a return to the app each ask at once', async () => {
  await openApp('Wallet');
  const socket = { on: jest.fn(), off: jest.fn() };
  const detach = jest.mocked(observeSocket).mock.calls[0][0](socket as unknown as AppSocket);
  expect(get).toHaveBeenCalledTimes(1);
  await act(async () => socket.on.mock.calls[0][1]());
  expect(get).toHaveBeenCalledTimes(2);
  detach?.();
  expect(socket.off).toHaveBeenCalledWith(...socket.on.mock.calls[0]);

  await act(async () =>
    jest.mocked(subscribeAppState).mock.calls.forEach(([listener]) => listener('active')),
  );
  expect(get).toHaveBeenCalledTimes(3);
});

test('a match found on a screen that allows no jump is entered from the next one', async () => {
  await openApp('ChallengeInvite');
  serverSays(PLAYING);
  act(() => navigateToGameFromMatchFound('game-1'));
  expect(stack()).toEqual(['ChallengeInvite']);
  await act(async () => void openRoute('Main'));
  expect(stack()).toEqual(['ChallengeInvite', 'Main', 'Game']);
});

test('nothing is asked for a player who must set credentials first, nor after a sign-out', async () => {
  useAuthStore.setState({ user: { id: 'player-1', credentials_required: true } });
  await openApp('Main');
  await pass(POLL_MS);
  expect(get).not.toHaveBeenCalled();

  await act(async () => useAuthStore.setState({ user: { id: 'player-1' } }));
  expect(get).toHaveBeenCalledTimes(1);
  await act(async () => useAuthStore.setState({ user: null }));
  await pass(3 * POLL_MS);
  expect(get).toHaveBeenCalledTimes(1);
});
