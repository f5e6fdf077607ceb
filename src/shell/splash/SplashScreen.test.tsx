/*
 * Drives the splash through the real `AppStack` with a faked clock, server and launch link, and
 * checks which screen comes first, when it comes and what stays in the stores. `start` writes
 * tokens if the server is to know a player, installs the answers of `serve` and renders; `pass`
 * moves the clock, and `stack` shows the outcome. Stores and storage outlive a test, so
 * `beforeEach` signs out and empties what links have left behind.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { navigationRef, openRoute, resetStackTo } from '../../navigation/navigationRef';
import type { RouteName } from '../../navigation/routes';
import { forgetLaunchLink, getLaunchLink } from '../../platform/launchLinks';
import * as storage from '../../platform/storage';
import { stageNativeAppLink, takeStagedNativeAppLink } from '../../referral/arrivingLinks';
import { clearPendingInviteToken, peekPendingInviteToken } from '../../referral/pendingInvite';
import { getStoredReferralCode } from '../../referral/referralCapture';
import { api } from '../../services/api';
import * as tokenStorage from '../../services/tokenStorage';
import { useAuthStore } from '../../store/auth.store';
import { useGameStore } from '../../store/game.store';
import { useTournamentStore } from '../../store/tournament.store';
import { writeUserCache } from '../../store/userCache';
import { forgetMatch, rememberMatch } from '../../store/unseenMatch';
import { AppStack } from '../AppStack';

jest.mock('../../services/api', () => ({ api: { get: jest.fn(), post: jest.fn(async () => ({})) } }));
jest.mock('../../platform/launchLinks', () => ({
  webLaunchHref: '',
  getLaunchLink: jest.fn(),
  forgetLaunchLink: jest.fn(),
}));
// Only the phone number is replaced. A stored session of that account has to end at "Login", as
// one of the cases below checks.
jest.mock('../../utils/buildSettings', () => ({
  ...jest.requireActual('../../utils/buildSettings'),
  TEST_ACCOUNT_PHONE: '+5511900000000',
}));
jest.mock('../lazyParts', () => ({ loadFirstRoute: async () => require('./firstRoute') }));
jest.mock('./SplashCard', () => ({ SplashCard: () => null }));
jest.mock('../routeTable', () => {
  // Holds the screens that these tests lead to; a case with another target needs its name here
  // too.
  const names = 'Login Main LegacyCredentialSetup Game TournamentWaiting ChallengeInvite Register KYC';
  const NoScreen = () => null;
  const routes = names.split(' ').map((name) => [name, { component: NoScreen }]);
  return { routeTable: Object.fromEntries(routes), preloadRoute: jest.fn() };
});

type Target = [RouteName, object?];

const NO_LINE = new Error('Network Error');
/**
 * Never settles, so only a time limit in the code under test can end the wait for it.
 */
const NO_ANSWER = new Promise(() => undefined);
const ANA = { id: 'ana', phone: '+5511988887777', profile_complete: true, wallet: {} };
const CUP = {
  tournamentId: 'cup',
  tournamentName: 'Copa',
  startsAt: '2027-01-01T20:00:00.000Z',
  entryFee: 5,
};
const PROPOSAL = { id: 'g1', status: 'PENDING_ACCEPT', betAmount: '2.50' };
/**
 * The splash stays at least this long, unless credentials are missing: at 2399 ms it still stands,
 * at 2400 ms the first screen is there.
 */
const DECISION_MS = 2400;

/** What the server says of the player, the game and the tournament; an error is a request that fails. */
interface Server {
  /**
   * Left out, it also means that `start` writes no tokens, so nobody is signed in.
   */
  me?: unknown;
  game?: unknown;
  enrollment?: unknown;
}

function serve({ me, game = null, enrollment = null }: Server): void {
  // Pairs the reply to each path with the shape that the server wraps it in: a game `g1` arrives
  // as `{ game: { id: 'g1' } }`. A path that is not listed makes the request fail.
  const replies: Record<string, [unknown, (value: unknown) => unknown]> = {
    '/auth/me': [me, (value) => value],
    '/game/active': [game, (value) => ({ game: value })],
    '/game/tournaments/my-active': [enrollment, (value) => ({ enrollment: value })],
  };
  jest.mocked(api.get).mockImplementation(async (path) => {
    const [reply, wrap] = replies[path];
    // The reply may itself be a promise, which lets a test decide when the answer comes, if at
    // all.
    const value = await reply;
    if (value instanceof Error) throw value;
    return { data: wrap(value) } as never;
  });
}

/** Below a table lies the lobby. */
const onWayTo = (target: Target): Target[] => (target[0] === 'Game' ? [['Main'], target] : [target]);
/**
 * The async variant also lets promises settle between the timers; the splash goes from one to the
 * other and would get stuck without it.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * Leaves the params out where there are none, so a plain screen compares as `['Main']`.
 */
const stack = () =>
  navigationRef.getRootState()?.routes.map(({ name, params }) => (params ? [name, params] : [name]));

async function start(server: Server = {}): Promise<void> {
  // Comes before the render, because the splash looks for the stored session as soon as it starts.
  if (server.me) await tokenStorage.writeStoredTokens('access', 'refresh');
  serve(server);
  render(
    <NavigationContainer ref={navigationRef}>
      <AppStack />
    </NavigationContainer>,
  );
}

beforeEach(async () => {
  jest.useFakeTimers();
  // Serves twice: as the state before each test and as what forgetting the link does. After it,
  // `getLaunchLink` finds nothing.
  const launchWithoutLink = async () => void jest.mocked(getLaunchLink).mockResolvedValue(null);
  await launchWithoutLink();
  jest.mocked(forgetLaunchLink).mockImplementation(launchWithoutLink);
  await useAuthStore.getState().logout();
  await clearPendingInviteToken();
  // Taking a staged link also removes it, so the result can be dropped.
  takeStagedNativeAppLink();
});

// Puts the real storage functions back after the tests that make them fail, hang or wait.
afterEach(() => jest.restoreAllMocks());

// A running or filling table opens at once, but a tournament's table that still waits leads to the
// tournament's own screen. A mere proposal stays at "Main", even when there is an enrollment.
test.each<[string, Server, Target]>([
  ['nobody is signed in', {}, ['Login']],
  ['the server is out of reach and the device remembers no player', { me: NO_LINE }, ['Main']],
  ['the reviewers were signed in', { me: { ...ANA, phone: '+5511900000000' } }, ['Login']],
  ['a game runs', { me: ANA, game: { id: 'g1', status: 'PLAYING' } }, ['Game', { gameId: 'g1' }]],
  ['a table fills', { me: ANA, game: { id: 'g1', status: 'WAITING' } }, ['Game', { gameId: 'g1' }]],
  [
    'a tournament calls to the table',
    { me: ANA, game: { id: 'g1', status: 'WAITING', tournamentId: 'cup' }, enrollment: CUP },
    ['TournamentWaiting', CUP],
  ],
  ['nothing waits', { me: ANA }, ['Main']],
  ['the server says nothing of games', { me: ANA, game: NO_LINE, enrollment: NO_LINE }, ['Main']],
  ['a match was proposed', { me: ANA, game: PROPOSAL, enrollment: CUP }, ['Main']],
])('first screen when %s', async (_, server, target) => {
  await start(server);
  await pass(DECISION_MS - 1);
  expect(stack()).toEqual([['Splash']]);
  await pass(1);
  expect(stack()).toEqual(onWayTo(target));
});

test.each<[string, string, Server, Target]>([
  ['it has ended meanwhile', 'ana', {}, ['Game', { gameId: 'left' }]],
  ['the server says nothing of games', 'ana', { game: NO_LINE }, ['Game', { gameId: 'left' }]],
  ['another one runs', 'ana', { game: { id: 'g1', status: 'PLAYING' } }, ['Game', { gameId: 'g1' }]],
  ['another player was in it', 'bia', {}, ['Main']],
])('a match whose end the player has not seen, when %s', async (_, playerId, server, target) => {
  // The match is kept for whoever is in the store at that moment, so the player is set first and
  // taken out again before the start. Remembered for `bia`, it must not open for `ana`.
  useAuthStore.setState({ user: { id: playerId } });
  await rememberMatch('left');
  useAuthStore.setState({ user: null });
  await start({ me: ANA, ...server });
  await pass(DECISION_MS);
  expect(stack()).toEqual(onWayTo(target));
  await forgetMatch();
});

test('a line that answers nothing leads the remembered player on after 8 seconds', async () => {
  await writeUserCache(ANA);
  await start({ me: NO_ANSWER, game: NO_ANSWER, enrollment: NO_ANSWER });
  // The two waits add up: the first screen comes at 8000 + 2400 = 10,400 ms.
  await pass(8000 + DECISION_MS - 1);
  expect(stack()).toEqual([['Splash']]);
  await pass(1);
  expect(stack()).toEqual([['Main']]);
  expect(useAuthStore.getState().user?.id).toBe('ana');
});

test('credentials that are missing are asked for at once', async () => {
  await start({ me: { ...ANA, credentials_required: true }, game: { id: 'g1', status: 'PLAYING' } });
  // No time passes, so this screen does not wait for the 2400 ms, and it comes before the running
  // game.
  await pass(0);
  expect(stack()).toEqual([['LegacyCredentialSetup']]);
});

/**
 * The link carries an invite and a referral code, and both have to be kept whichever screen comes
 * first.
 */
const launchedBy = (token: string) =>
  jest.mocked(getLaunchLink).mockResolvedValue(`pedravox://convite/${token}?ref=DUDU`);

test.each<[string, Server, (token: string) => Target]>([
  ['is open to a whole profile', { me: ANA }, (token) => ['ChallengeInvite', { token }]],
  [
    'waits for the missing half of a profile',
    { me: { ...ANA, profile_complete: false } },
    () => ['Register', { completeProfile: true }],
  ],
  [
    'comes with the private game that it led to',
    { me: ANA, game: { ...PROPOSAL, isPrivate: true } },
    (token) => ['ChallengeInvite', { token }],
  ],
  ['waits behind a public proposal', { me: ANA, game: PROPOSAL }, () => ['Main']],
  [
    'waits behind a running game',
    { me: ANA, game: { id: 'g1', status: 'PLAYING' } },
    () => ['Game', { gameId: 'g1' }],
  ],
  ['waits for the sign-in', {}, () => ['Login']],
])('an invite in the launch link %s', async (name, server, target) => {
  // The length of the name gives each case its own token: the first has 26 letters and spaces, the
  // second 39. A token left by another case then cannot pass, and a new case needs a name of a new
  // length.
  const token = name.length.toString();
  launchedBy(token);
  await start(server);
  await pass(DECISION_MS);
  expect(stack()).toEqual(onWayTo(target(token)));
  // The invite is still pending, also where another screen went first, so it can be followed
  // later.
  expect(await peekPendingInviteToken()).toBe(token);
  expect(await getStoredReferralCode()).toBe('DUDU');
});

test('a proposal is ready to be answered when the first screen opens', async () => {
  await start({ me: ANA, game: { ...PROPOSAL, acceptedUserIds: ['bia'], acceptDeadlineAt: CUP.startsAt } });
  await pass(DECISION_MS);
  // The amount arrives as the text "2.50" and becomes the number 2.5. The server has named neither
  // a mode nor a private invite here, so the defaults stand.
  expect(useGameStore.getState().matchProposal).toEqual({
    gameId: 'g1',
    betAmount: 2.5,
    mode: 'INDIVIDUAL_1V1',
    deadlineAt: CUP.startsAt,
    requiresDeviceAdmission: false,
    privateInvite: false,
    acceptedUserIds: ['bia'],
  });
});

test('a device that neither reads nor writes still reaches a screen, with the invite', async () => {
  // The token cannot go through the storage here, so it has to reach the screen in memory.
  const failure = new Error('disk I/O error');
  jest.spyOn(storage, 'getItem').mockRejectedValue(failure);
  jest.spyOn(storage, 'setItem').mockRejectedValue(failure);
  launchedBy('broken');
  await start({ me: ANA });
  await pass(DECISION_MS);
  expect(stack()).toEqual([['ChallengeInvite', { token: 'broken' }]]);
});

test('a device that never answers keeps nobody at the splash', async () => {
  jest.mocked(getLaunchLink).mockReturnValue(NO_ANSWER as never);
  await start({ me: ANA });
  await pass(3000 + DECISION_MS);
  expect(stack()).toEqual([['Main']]);
  screen.unmount();

  jest.spyOn(tokenStorage, 'readStoredAccessToken').mockReturnValue(NO_ANSWER as never);
  // The first half has signed the player in; without this the second would start with a session in
  // the store.
  useAuthStore.setState({ user: null, accessToken: null, refreshToken: null });
  await start();
  // That makes 17,400 ms, after which a stored session that never shows up counts as none.
  await pass(3000 + 12_000 + DECISION_MS);
  expect(stack()).toEqual([['Login']]);
});

test('a session that the device finds too late does not sign in behind the sign-in screen', async () => {
  // The token comes at 20,000 ms, when "Login" already stands. The test runs on to 30,000 ms, so a
  // late sign-in would show in the store.
  const late = new Promise<string>((resolve) => setTimeout(resolve, 20_000, 'access'));
  jest.spyOn(tokenStorage, 'readStoredAccessToken').mockReturnValue(late);
  await start({ me: ANA });
  await pass(30_000);
  expect(stack()).toEqual([['Login']]);
  expect(useAuthStore.getState()).toMatchObject({ user: null, accessToken: null });
});

test.each([
  ['knows of none', null, null],
  ['is silent', NO_ANSWER, CUP],
])('the remembered tournament when the server %s', async (_, enrollment, remembered) => {
  await useTournamentStore.getState().setActiveTournament(CUP);
  await start({ me: ANA, game: NO_ANSWER, enrollment });
  // Stops at 17,399 ms. The answer "none" has led to "Main" by then, though the game request is
  // still silent; without any answer the splash holds for one more millisecond.
  await pass(DECISION_MS + 14_999);
  expect(stack()).toEqual([[enrollment ? 'Splash' : 'Main']]);
  await pass(1);
  expect(stack()).toEqual([['Main']]);
  // Only a clear answer removes the remembered tournament; silence keeps it.
  expect(useTournamentStore.getState().activeTournament).toEqual(remembered);
});

test('a screen that a notification opened stays on top', async () => {
  await start({ me: ANA });
  await act(async () => void openRoute('KYC'));
  await pass(DECISION_MS);
  // The splash beneath is replaced by "Main" and the opened screen stays above it, so there is a
  // way back.
  expect(stack()).toEqual([['Main'], ['KYC']]);
});

/** What an invite link does that arrives while the app runs. */
const linkArrives = (token: string) =>
  act(async () => {
    // The link is staged first, so the new splash finds it when it starts. The key sets that
    // splash apart from the one already there, which would otherwise just go on.
    stageNativeAppLink(`https://app.pedravox.example/convite/${token}`);
    resetStackTo('Splash', { key: token });
  });

test.each([0, 1000, DECISION_MS + 100])(
  'an invite %i ms after the start begins the splash anew',
  async (ms) => {
    // The answer comes 2900 ms after the start, so even at 2500 ms the old splash is still up when
    // the new link arrives.
    const game = new Promise((resolve) => setTimeout(resolve, DECISION_MS + 500, null));
    launchedBy(`old-${ms}`);
    await start({ me: ANA, game });
    await pass(ms);
    await linkArrives('new');
    await pass(DECISION_MS - 1);
    expect(stack()).toEqual([['Splash']]);
    // 2399 + 501 = 2900 ms after the link: enough for the answer about the game even when the link
    // came at 0 ms.
    await pass(501);
    expect(stack()).toEqual([['ChallengeInvite', { token: 'new' }]]);
  },
);

test('of two invites in quick succession the second one counts, however slow the device is', async () => {
  // Fetched before the spy is in place, so the slow version can still call the real function.
  const { setItem } = storage;
  jest.spyOn(storage, 'setItem').mockImplementation(async (key, value) => {
    await new Promise((resolve) => setTimeout(resolve, 300));
    await setItem(key, value);
  });
  await start({ me: ANA });
  await linkArrives('first');
  // Lets the first splash start on its link, so the second one arrives while the 300 ms write may
  // still be under way.
  await pass(0);
  await linkArrives('second');
  await pass(DECISION_MS + 1000);
  expect(stack()).toEqual([['ChallengeInvite', { token: 'second' }]]);
  expect(takeStagedNativeAppLink()).toBeNull();
});

test('a window that is made anew follows no launch link that was followed, until it is tapped again', async () => {
  // Without a token the launch link stays as the window before has left it.
  const open = async (token?: string) => {
    if (token) launchedBy(token);
    await start({ me: ANA });
    await pass(DECISION_MS);
    const screens = stack();
    // Otherwise a pending invite, and not the launch link, could decide what the next window
    // shows.
    await clearPendingInviteToken();
    screen.unmount();
    return screens;
  };
  expect(await open('monday')).toEqual([['ChallengeInvite', { token: 'monday' }]]);
  expect(await open()).toEqual([['Main']]);
  // The same token as in the first window: what counts is the new tap, not whether the link was
  // seen before.
  expect(await open('monday')).toEqual([['ChallengeInvite', { token: 'monday' }]]);
});
