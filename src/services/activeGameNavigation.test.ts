import type { RouteName } from '../navigation/routes';
import { useAuthStore } from '../store/auth.store';
import { markGameLocallyFinished } from '../store/finishedGames';
import { useGameStore } from '../store/game.store';
import {
  applyActiveGameRecovery,
  clearActiveGameAuthSession,
  flushPendingGameNavigation,
  navigateToGameFromMatchFound,
} from './activeGameNavigation';
import { fetchActiveGame, type ActiveGame } from './activeGamePoll';
import { shouldShowActiveGameResumeBanner } from './activeGameRules';

interface Place {
  name: RouteName;
  params?: { gameId?: string };
}

/** Where the player stands; null while the navigator is not ready. */
let mockPlace: Place | null;
let mockGameScreenExists: boolean;
const mockOpenRoute = jest.fn((name: RouteName, params: Place['params']) => {
  mockPlace = { name, params };
  return true;
});

jest.mock('../navigation/navigationRef', () => ({
  navigationRef: { isReady: () => mockPlace !== null, getCurrentRoute: () => mockPlace },
  currentRouteName: () => mockPlace?.name ?? null,
  routeExists: () => mockPlace !== null && mockGameScreenExists,
  openRoute: (name: RouteName, params: Place['params']) => mockOpenRoute(name, params),
}));
jest.mock('./activeGamePoll', () => ({ fetchActiveGame: jest.fn(), clearActiveGamePollSession: jest.fn() }));
jest.mock('./api', () => ({ api: {} }));

const game = (fields: Partial<ActiveGame> = {}): ActiveGame => ({
  id: 'game-1',
  status: 'PLAYING',
  ...fields,
});
const serverSays = (answer: ActiveGame | null) =>
  jest.mocked(fetchActiveGame).mockResolvedValue({ game: answer });
const openedGames = () => mockOpenRoute.mock.calls.map(([, params]) => params?.gameId);

beforeEach(() => {
  jest.useFakeTimers();
  clearActiveGameAuthSession();
  useGameStore.getState().clearGame();
  useAuthStore.setState({ user: { id: 'player-1' } });
  mockGameScreenExists = true;
  mockPlace = { name: 'Main' };
  serverSays(game());
});
afterEach(() => jest.useRealTimers());

test.each<[string, Place['name'], Partial<ActiveGame>, boolean]>([
  ['a running game', 'Main', {}, true],
  ['a table that waits for players', 'Main', { status: 'WAITING' }, true],
  ['a tournament table without a call', 'Main', { status: 'WAITING', tournamentId: 't' }, true],
  [
    "a tournament's call",
    'Main',
    { status: 'WAITING', tournamentId: 't', acceptDeadlineAt: '2027-01-01' },
    false,
  ],
  ['a state it does not know', 'Main', { status: 'CANCELLED' }, false],
  ['a game while the player handles money', 'Wallet', {}, false],
  ['a game while the player proves who they are', 'KYC', {}, false],
  ['a game while the player sits at another table', 'Game', {}, false],
])('recovery meets %s', (_, name, fields, isOpened) => {
  mockPlace = { name };
  applyActiveGameRecovery(game(fields));
  applyActiveGameRecovery(game(fields));
  expect(openedGames()).toEqual(isOpened ? ['game-1'] : []);
});

test.each([
  ['nobody is signed in', null],
  ['the player must set credentials', { id: 'player-1', credentials_required: true }],
  ['the player has excluded themselves', { id: 'player-1', self_exclusion_restricted: true }],
])('recovery does nothing while %s', (_, user) => {
  useAuthStore.setState({ user });
  applyActiveGameRecovery(game());
  applyActiveGameRecovery(game({ status: 'PENDING_ACCEPT' }));
  expect(mockOpenRoute).not.toHaveBeenCalled();
  expect(useGameStore.getState().matchProposal).toBeNull();
});

test('a game that this device has seen end is never entered again', () => {
  markGameLocallyFinished('seen-end');
  applyActiveGameRecovery(game({ id: 'seen-end' }));
  navigateToGameFromMatchFound('seen-end');
  expect(mockOpenRoute).not.toHaveBeenCalled();
  expect(shouldShowActiveGameResumeBanner(game({ id: 'seen-end' }), 'Wallet')).toBe(false);
});

test('a build without the table leaves the player where they are', () => {
  mockGameScreenExists = false;
  applyActiveGameRecovery(game());
  navigateToGameFromMatchFound('game-1');
  expect(mockOpenRoute).not.toHaveBeenCalled();
  expect(shouldShowActiveGameResumeBanner(game(), 'Wallet')).toBe(false);
});

test('a pending proposal is shown where the player stands', () => {
  mockPlace = { name: 'Wallet' };
  applyActiveGameRecovery(
    game({ status: 'PENDING_ACCEPT', betAmount: '12.5', acceptDeadlineAt: null, isPrivate: true }),
  );
  expect(useGameStore.getState().matchProposal).toEqual({
    gameId: 'game-1',
    betAmount: 12.5,
    mode: 'INDIVIDUAL_1V1',
    requiresDeviceAdmission: false,
    privateInvite: true,
    acceptedUserIds: [],
  });
  expect(mockOpenRoute).not.toHaveBeenCalled();
});

test('the banner stands only on the money screens', () => {
  const routes: RouteName[] = ['Wallet', 'WithdrawPinSetup', 'KYC', 'Main'];
  expect(routes.filter((route) => shouldShowActiveGameResumeBanner(game(), route))).toEqual([
    'Wallet',
    'WithdrawPinSetup',
  ]);
});

describe('a match found where no jump is possible', () => {
  beforeEach(() => {
    mockPlace = { name: 'ChallengeInvite' };
    navigateToGameFromMatchFound('game-1');
  });

  const leaveAfter = (ms: number) => {
    jest.advanceTimersByTime(ms);
    mockPlace = { name: 'Main' };
    return flushPendingGameNavigation();
  };

  test('is entered from the next screen that allows it, once', async () => {
    mockPlace = { name: 'KYC' };
    await expect(flushPendingGameNavigation()).resolves.toBe(false);
    expect(fetchActiveGame).not.toHaveBeenCalled();

    mockPlace = { name: 'Main' };
    const flushes = await Promise.all([flushPendingGameNavigation(), flushPendingGameNavigation()]);
    expect(flushes).toEqual([true, false]);
    expect(openedGames()).toEqual(['game-1']);
  });

  test('is given up after 60 s', async () => {
    await expect(leaveAfter(60_001)).resolves.toBe(false);
    expect(fetchActiveGame).not.toHaveBeenCalled();
  });

  test.each([
    ['over', game({ status: 'FINISHED' })],
    ['another one', game({ id: 'game-2' })],
    ['gone', null],
  ])('is dropped when the server says that it is %s', async (_, answer) => {
    serverSays(answer);
    await expect(leaveAfter(1000)).resolves.toBe(false);
    serverSays(game());
    await expect(flushPendingGameNavigation()).resolves.toBe(false);
    expect(mockOpenRoute).not.toHaveBeenCalled();
  });

  test('waits on while the server cannot be asked', async () => {
    jest.mocked(fetchActiveGame).mockRejectedValueOnce(new Error('offline'));
    await expect(leaveAfter(1000)).resolves.toBe(false);
    await expect(flushPendingGameNavigation()).resolves.toBe(true);
  });

  test('does not take the next player along', async () => {
    useAuthStore.setState({ user: { id: 'player-2' } });
    await expect(leaveAfter(1000)).resolves.toBe(false);
    useAuthStore.setState({ user: { id: 'player-1' } });
    await expect(flushPendingGameNavigation()).resolves.toBe(false);
    expect(fetchActiveGame).not.toHaveBeenCalled();
    expect(mockOpenRoute).not.toHaveBeenCalled();
  });

  test('yields to a newer match that is found while the server is asked', async () => {
    const flushing = leaveAfter(1000);
    mockPlace = { name: 'KYC' };
    navigateToGameFromMatchFound('game-2');
    await expect(flushing).resolves.toBe(false);
    serverSays(game({ id: 'game-2' }));
    await leaveAfter(0);
    expect(openedGames()).toEqual(['game-2']);
  });
});

test('a game found before the navigator is ready is entered afterwards', async () => {
  mockPlace = null;
  applyActiveGameRecovery(game());
  mockPlace = { name: 'Main' };
  await flushPendingGameNavigation();
  expect(openedGames()).toEqual(['game-1']);
});
