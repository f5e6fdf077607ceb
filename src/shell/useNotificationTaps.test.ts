import { act, renderHook } from '@testing-library/react-native';
import { subscribeOpenTableIntent } from '../lobby/openTableIntents';
import { currentRouteName, navigationRef, openRoute } from '../navigation/navigationRef';
import { subscribeNotificationTaps, takeLaunchTap } from '../platform/pushNotifications';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { useGameStore } from '../store/game.store';
import { useNotificationTaps } from './useNotificationTaps';
import { followWantedScreen } from './wantedScreen';

jest.mock('../platform/pushNotifications', () => ({
  subscribeNotificationTaps: jest.fn(() => () => undefined),
  takeLaunchTap: jest.fn(),
}));
jest.mock('../navigation/navigationRef', () => ({
  navigationRef: { isReady: jest.fn(), addListener: jest.fn(() => () => undefined) },
  currentRouteName: jest.fn(() => 'Main'),
  openRoute: jest.fn(),
}));
jest.mock('../lobby/consent', () => ({ hasConsent: async () => true }));
jest.mock('../services/api', () => ({ api: { get: jest.fn() } }));
jest.mock('../services/socket', () => ({}));

const get = jest.mocked(api.get);
const PROPOSAL = { type: 'match_proposal', gameId: 'game-1', betAmount: '5' };

async function tap(data: Record<string, unknown>) {
  renderHook(useNotificationTaps);
  const [[follow]] = jest.mocked(subscribeNotificationTaps).mock.calls;
  await act(async () => follow(data));
}

beforeEach(() => {
  useGameStore.getState().clearGame();
  useAuthStore.setState({ user: { id: 'player-1' } });
  jest.mocked(navigationRef.isReady).mockReturnValue(true);
});

test('a proposal that still waits is shown with the stake of the notification when the server names none', async () => {
  get.mockResolvedValue({
    data: { game: { id: 'game-1', status: 'PENDING_ACCEPT', mode: 'FFA_4P' } },
  } as never);
  await tap(PROPOSAL);
  expect(useGameStore.getState().matchProposal).toMatchObject({
    gameId: 'game-1',
    betAmount: 5,
    mode: 'FFA_4P',
  });
  expect(openRoute).not.toHaveBeenCalled();
});

test.each([
  ['has begun', () => Promise.resolve({ data: { game: { id: 'game-1', status: 'PLAYING' } } })],
  [
    'gave way to another',
    () => Promise.resolve({ data: { game: { id: 'game-2', status: 'PENDING_ACCEPT' } } }),
  ],
  ['cannot be asked for', () => Promise.reject(new Error('offline'))],
])('a proposal that %s leads home', async (_, answer) => {
  get.mockImplementation(answer as never);
  await tap(PROPOSAL);
  expect(openRoute).toHaveBeenCalledWith('Main');
  expect(useGameStore.getState().matchProposal).toBeNull();
});

test('an answer that comes after the player has left moves nothing', async () => {
  get.mockImplementation((async () => {
    useAuthStore.setState({ user: null });
    throw new Error('signed out');
  }) as never);
  await tap(PROPOSAL);
  expect(openRoute).not.toHaveBeenCalled();
});

test('a tap before the navigator is ready is dropped', async () => {
  jest.mocked(navigationRef.isReady).mockReturnValue(false);
  await tap(PROPOSAL);
  await tap({ type: 'kyc_approved' });
  expect(get).not.toHaveBeenCalled();
  expect(openRoute).not.toHaveBeenCalled();
});

test('nobody who has signed out is led to a screen of players', async () => {
  useAuthStore.setState({ user: null });
  await tap(PROPOSAL);
  await tap({ type: 'kyc_approved' });
  expect(get).not.toHaveBeenCalled();
  expect(openRoute).not.toHaveBeenCalled();

  jest.mocked(currentRouteName).mockReturnValueOnce('Splash');
  await tap({ type: 'kyc_approved' });
  expect(openRoute).toHaveBeenCalledWith('KYC', undefined);
});

const OFFER = { type: 'open_table', openTableId: 'table-1', betAmount: 5 };

function offerInLobby() {
  const takeOffer = jest.fn();
  subscribeOpenTableIntent(takeOffer)();
  return takeOffer.mock.lastCall?.[0];
}

test.each([
  ['the lobby', 'Main', [['Main', { tab: 'inicio' }]]],
  ['another screen', 'Wallet', [['ModeSelect', { tab: 'inicio' }]]],
  ['the start of the app', 'Splash', []],
] as const)('a table that is offered during %s waits in the lobby', async (_, route, opened) => {
  jest.mocked(currentRouteName).mockReturnValue(route);
  await tap(OFFER);
  expect(jest.mocked(openRoute).mock.calls).toEqual(opened);
  expect(offerInLobby()).toEqual({ openTableId: 'table-1', betAmount: 5 });
});

test('the tap that started the app is heard too', () => {
  jest.mocked(currentRouteName).mockReturnValue('Splash');
  jest.mocked(takeLaunchTap).mockReturnValueOnce(OFFER);
  renderHook(useNotificationTaps);
  expect(offerInLobby()).toEqual({ openTableId: 'table-1', betAmount: 5 });
});

test('news of the identity that started the app leads there once the lobby is open', async () => {
  jest.mocked(currentRouteName).mockReturnValue('Splash');
  jest.mocked(takeLaunchTap).mockReturnValueOnce({ type: 'kyc_approved' });
  renderHook(useNotificationTaps);
  followWantedScreen();
  expect(openRoute).not.toHaveBeenCalled();
  jest.mocked(currentRouteName).mockReturnValue('Main');
  const [, hear] = jest.mocked(navigationRef.addListener).mock.lastCall!;
  await act(async () => hear({} as never));
  expect(openRoute).toHaveBeenCalledWith('KYC', expect.anything());
});
