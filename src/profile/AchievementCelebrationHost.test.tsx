import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { navigationRef, openRoute } from '../navigation/navigationRef';
import type { RouteName, RouteParams } from '../navigation/routes';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { useGameStore, type MatchProposal } from '../store/game.store';
import { useMatchReadyUiStore } from '../store/matchReadyUi.store';
import type { UserRecord } from '../store/userRecord';
import { LEAVE_MS } from '../theme/motion/presenceTimes';
import { AchievementCelebrationHost } from './AchievementCelebrationHost';

jest.mock('../services/api', () => ({ api: { get: jest.fn(), post: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const Stack = createNativeStackNavigator<RouteParams>();
const NoScreen = () => null;
const ROUTES: RouteName[] = ['Splash', 'Main', 'Game', 'Achievements', 'TournamentResult'];

const get = api.get as jest.Mock;
const post = api.post as jest.Mock;
const serverLists = (...titles: string[]) =>
  get.mockResolvedValue({
    data: { pendingCelebrations: titles.map((title) => ({ key: title, title, coins: 20 })) },
  });
const settle = () => act(() => jest.advanceTimersByTimeAsync(LEAVE_MS));
const isCelebrating = () => screen.queryByText(/desbloquead/) !== null;

async function openApp(initialRouteName: RouteName) {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator initialRouteName={initialRouteName} screenOptions={{ animation: 'none' }}>
        {ROUTES.map((name) => (
          <Stack.Screen key={name} name={name} component={NoScreen} />
        ))}
      </Stack.Navigator>
      <AchievementCelebrationHost />
    </NavigationContainer>,
  );
  await settle();
}

async function renewToken(accessToken: string) {
  act(() => useAuthStore.setState({ accessToken }));
  await settle();
}

async function press(name: string) {
  fireEvent.press(screen.getByRole('button', { name }));
  await settle();
}

beforeEach(() => {
  jest.useFakeTimers();
  post.mockReset().mockResolvedValue({ data: {} });
  useAuthStore.setState({ user: null });
  useAuthStore.setState({ user: { id: `${Math.random()}` } as UserRecord, accessToken: 'token' });
});
afterEach(() => jest.useRealTimers());

test('what a match has brought is celebrated once, on the next screen', async () => {
  serverLists();
  await openApp('Game');
  serverLists('Virada');
  await renewToken('renewed');
  expect(isCelebrating()).toBe(false);

  serverLists('Virada', 'Praça cheia');
  act(() => void openRoute('Main'));
  await settle();
  expect(screen.getByText('Conquistas desbloqueadas!')).toBeOnTheScreen();
  await press('Ver conquistas');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'Achievements',
    params: { navContext: 'perfil' },
  });
  expect(post.mock.calls.map(([, body]) => body)).toEqual([{ keys: ['Virada', 'Praça cheia'] }]);
  expect(isCelebrating()).toBe(false);

  await renewToken('renewed again');
  expect(isCelebrating()).toBe(false);
});

test.each([
  [
    'a proposed match',
    (isOn: boolean) =>
      useGameStore.setState({ matchProposal: isOn ? ({ gameId: 'g' } as MatchProposal) : null }),
  ],
  [
    'a call to a tournament table',
    (isOn: boolean) => useMatchReadyUiStore.setState({ blocksOverlays: isOn }),
  ],
])('%s goes first, and the celebration comes after it', async (_, turn) => {
  serverLists('Virada');
  turn(true);
  await openApp('Main');
  expect(isCelebrating()).toBe(false);
  act(() => turn(false));
  await settle();
  expect(isCelebrating()).toBe(true);
  act(() => turn(true));
  await settle();
  expect(isCelebrating()).toBe(false);
  act(() => turn(false));
});

test.each([
  ['before the app has come up', 'Splash'],
  ['over the result of a tournament', 'TournamentResult'],
] as const)('nothing is celebrated %s', async (_, route) => {
  serverLists('Virada');
  await openApp(route);
  expect(isCelebrating()).toBe(false);
  act(() => void openRoute('Main'));
  await settle();
  expect(isCelebrating()).toBe(true);
});

test('without a connection the second press lets the player go on', async () => {
  serverLists('Virada');
  await openApp('Main');
  post.mockRejectedValue(new Error('Network Error'));
  await press('Continuar jogando');
  expect(isCelebrating()).toBe(true);
  await press('Continuar jogando');
  expect(isCelebrating()).toBe(false);
});
