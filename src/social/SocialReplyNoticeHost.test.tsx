import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { FakeSocket } from '../../tests/helpers/fakeSocket';
import { useSocialUnreadStore } from '../frame/socialUnread.store';
import { navigationRef, openRoute } from '../navigation/navigationRef';
import type { RouteName, RouteParams } from '../navigation/routes';
import { api } from '../services/api';
import { assignSocket } from '../services/realtime/socketState';
import { setActiveMatchGameId } from '../store/gameIdSignals';
import { useIsOpenDialog } from '../theme/dialogs/openDialogs';
import { SocialReplyNoticeHost } from './SocialReplyNoticeHost';

jest.mock('../services/api', () => ({
  ...jest.requireActual('../services/api'),
  api: { get: jest.fn(), post: jest.fn() },
}));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

const Stack = createNativeStackNavigator<RouteParams>();
const NoScreen = () => null;
const ScreenWithDialog = () => {
  useIsOpenDialog('payment', true);
  return null;
};

const get = api.get as jest.Mock;
const post = api.post as jest.Mock;
const answerOf = (actorName: string, kind = 'CHAT') => ({ id: actorName, kind, actorName, excerpt: 'Bora!' });
const serverLists = (...names: string[]) =>
  get.mockResolvedValue({ data: { notices: names.map((name) => answerOf(name)) } });

/** What comes by itself leaves the screen a rest. */
const settle = () => act(() => jest.advanceTimersByTimeAsync(700));
const shownTitle = () => screen.queryByRole('header')?.props.children;
let socket: FakeSocket;

async function hear(event: string, payload = {}) {
  act(() => void socket.emit(event, payload));
  await settle();
}

async function goTo(name: RouteName) {
  act(() => void openRoute(name));
  await settle();
}

async function close() {
  fireEvent.press(screen.getByRole('button', { name: 'Ok' }));
  await settle();
}

beforeEach(async () => {
  jest.useFakeTimers();
  post.mockReset().mockResolvedValue({ data: {} });
  serverLists();
  socket = new FakeSocket();
  assignSocket(socket.asSocket());
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator screenOptions={{ animation: 'none' }}>
        {(['Main', 'Game', 'Wallet'] as const).map((name) => (
          <Stack.Screen key={name} name={name} component={NoScreen} />
        ))}
        <Stack.Screen name="ShopCollection" component={ScreenWithDialog} />
      </Stack.Navigator>
      <SocialReplyNoticeHost />
    </NavigationContainer>,
  );
  await settle();
});
afterEach(() => {
  assignSocket(null);
  jest.useRealTimers();
});

test('answers wait for the end of a match, and each is told once', async () => {
  act(() => setActiveMatchGameId('g'));
  await goTo('Game');
  await hear('social:reply:notice', answerOf('Davi', 'WALL'));
  expect(shownTitle()).toBeUndefined();

  serverLists('Davi', 'Bia');
  await goTo('Main');
  expect(shownTitle()).toBeUndefined();
  act(() => setActiveMatchGameId(null));
  await settle();
  expect(shownTitle()).toBe('Davi respondeu a você no mural');
  expect(screen.getByText('“Bora!”')).toBeOnTheScreen();
  await close();
  expect(shownTitle()).toBe('Bia respondeu sua mensagem no chat');
  await close();
  await goTo('Wallet');
  expect(shownTitle()).toBeUndefined();
  expect(post.mock.calls.map(([path]) => path)).toEqual([
    '/social/reply-notices/Davi/seen',
    '/social/reply-notices/Bia/seen',
  ]);
});

test('what the server did not hear of comes again on the next screen', async () => {
  serverLists('Davi');
  await hear('connect');
  post.mockRejectedValue(new Error('no line'));
  await close();
  expect(shownTitle()).toBeUndefined();
  await goTo('Wallet');
  expect(shownTitle()).toMatch(/^Davi/);
});

test.each([
  ['of a blocked player', 'social:visibility:changed'],
  ['of what was taken down', 'social:chat:changed'],
  ['of what was closed on another device', 'social:reply:changed'],
])('nobody hears %s', async (_, news) => {
  await hear('social:reply:notice', answerOf('Davi'));
  await hear('social:reply:notice', answerOf('Bia'));
  serverLists('Bia');
  await hear(news);
  expect(shownTitle()).toMatch(/^Bia/);
});

test('an answer in the open chat counts as read there, one on the wall is told', async () => {
  const { setViewingChat } = useSocialUnreadStore.getState();
  act(() => setViewingChat(true));
  await hear('social:reply:notice', answerOf('Davi'));
  await hear('social:reply:notice', answerOf('Bia', 'WALL'));
  act(() => setViewingChat(false));
  await settle();
  expect(shownTitle()).toMatch(/^Bia/);
  expect(post.mock.calls.map(([path]) => path)).toEqual(['/social/reply-notices/Davi/seen']);
});

test('an open dialog stays uncovered', async () => {
  await goTo('ShopCollection');
  await hear('social:reply:notice', answerOf('Bia'));
  expect(shownTitle()).toBeUndefined();
  await goTo('Main');
  expect(shownTitle()).toMatch(/^Bia/);
});
