import { hasConsent } from '../lobby/consent';
import { currentRouteName, navigationRef, openRoute } from '../navigation/navigationRef';
import type { RouteName } from '../navigation/routes';
import { useAuthStore } from '../store/auth.store';
import type { UserRecord } from '../store/userRecord';
import { followWantedScreen, wantScreen } from './wantedScreen';

jest.mock('../lobby/consent', () => ({ hasConsent: jest.fn(async () => true) }));
jest.mock('../navigation/navigationRef', () => ({
  navigationRef: { addListener: jest.fn(() => () => undefined) },
  currentRouteName: jest.fn(),
  openRoute: jest.fn(),
}));

const ANA = { id: 'ana' };

beforeEach(() => {
  useAuthStore.setState({ user: null });
  wantScreen({ name: 'Leaderboard', params: { period: 'month' } });
  followWantedScreen();
});

/** The player's record, and the screen that the navigator has come to. */
async function comeTo(route: RouteName, user: UserRecord | null = ANA): Promise<void> {
  useAuthStore.setState({ user });
  jest.mocked(currentRouteName).mockReturnValue(route);
  const [, hear] = jest.mocked(navigationRef.addListener).mock.lastCall!;
  hear({} as never);
  await new Promise(setImmediate);
}

test('the screen opens behind the whole way in, and once', async () => {
  await comeTo('Splash', null);
  await comeTo('Login', null);
  await comeTo('Register');
  await comeTo('Main', { ...ANA, nickname_change_required: true });
  await comeTo('NicknameChange');
  jest.mocked(hasConsent).mockResolvedValueOnce(false);
  await comeTo('Main');
  expect(openRoute).not.toHaveBeenCalled();
  await comeTo('Main');
  await comeTo('Main');
  expect(jest.mocked(openRoute).mock.calls).toEqual([
    ['Leaderboard', { navContext: 'perfil', period: 'month' }],
  ]);
});

test.each<[string, RouteName, UserRecord]>([
  ['a match has come first', 'Game', ANA],
  ['the player is excluded from play', 'Main', { ...ANA, self_exclusion_restricted: true }],
])('it stays closed when %s', async (_, route, user) => {
  await comeTo(route, user);
  await comeTo('Main', user);
  expect(openRoute).not.toHaveBeenCalled();
});
