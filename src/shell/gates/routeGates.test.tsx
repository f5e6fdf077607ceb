/*
 * Mounts the four gates beside a stack of empty screens in a real navigation container and checks
 * where they take a player. `openApp` puts the record in the auth store, renders and lets the
 * first redirect settle; `go` then plays a later move, and `stack` reads what is left. Store and
 * `navigationRef` live outside the component tree, so `openApp` sets both user and access token
 * anew before it renders.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { currentRouteName, navigationRef, openRoute, resetStackTo } from '../../navigation/navigationRef';
import type { RouteName, RouteParams } from '../../navigation/routes';
import { subscribeAppState } from '../../platform/appState';
import { useAuthStore } from '../../store/auth.store';
import type { UserRecord } from '../../store/userRecord';
import { CredentialSetupGate } from './CredentialSetupGate';
import { NicknameChangeGate } from './NicknameChangeGate';
import { SelfExclusionGate } from './SelfExclusionGate';
import { SignInGate } from './SignInGate';

jest.mock('../../services/api', () => ({ api: {} }));
// Hands back a function that does nothing as the unsubscribe, and records the listener, which the
// last test calls by hand.
jest.mock('../../platform/appState', () => ({ subscribeAppState: jest.fn(() => () => undefined) }));

const Stack = createNativeStackNavigator<RouteParams>();
const NoScreen = () => null;
/**
 * The first entry is the screen that the navigator starts on, so the order counts: without flags
 * the app opens on "Main".
 */
const ALL_ROUTES: RouteName[] = [
  'Main',
  'Game',
  'Wallet',
  'KYC',
  'EmailVerifyResult',
  'LegacyCredentialSetup',
  'NicknameChange',
  'Login',
  'Register',
  'Splash',
];

/**
 * Counts changes of the navigation state. The initial state is not reported, so a start without a
 * redirect leaves the count at 0.
 */
const moves = jest.fn();

async function openApp(flags: Partial<UserRecord> | null, routes = ALL_ROUTES) {
  // `null` leaves nobody signed in, while an empty object makes a player without restrictions.
  useAuthStore.setState({ user: flags && { id: 'player-1', ...flags }, accessToken: null });
  render(
    <NavigationContainer ref={navigationRef} onStateChange={moves}>
      <Stack.Navigator screenOptions={{ animation: 'none' }}>
        {routes.map((name) => (
          <Stack.Screen key={name} name={name} component={NoScreen} />
        ))}
      </Stack.Navigator>
      <SignInGate />
      <CredentialSetupGate />
      <NicknameChangeGate />
      <SelfExclusionGate />
    </NavigationContainer>,
  );
  // Lets the gates' effects and what they set off finish before a test reads the stack.
  await act(async () => undefined);
}

const go = (name: RouteName) => act(async () => void openRoute(name));
const stack = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

// The last column is a screen that the flag leaves open besides the target. "Main" is closed by
// each of the three flags, so going there must bring back the target alone, with nothing beneath
// it.
test.each<[string, Partial<UserRecord>, RouteName, RouteName]>([
  ['credentials', { credentials_required: true }, 'LegacyCredentialSetup', 'EmailVerifyResult'],
  ['self-exclusion', { self_exclusion_restricted: true }, 'Wallet', 'KYC'],
  ['nickname', { nickname_change_required: true }, 'NicknameChange', 'Game'],
])('%s: one screen takes the place of all that are closed', async (_, flags, target, allowed) => {
  await openApp(flags);
  expect(stack()).toEqual([target]);
  await go(allowed);
  expect(currentRouteName()).toBe(allowed);
  await go('Main');
  expect(stack()).toEqual([target]);
});

// Credentials come before self-exclusion, and self-exclusion before the nickname.
test.each<[Partial<UserRecord>, RouteName]>([
  [{ credentials_required: true, self_exclusion_restricted: true }, 'LegacyCredentialSetup'],
  [{ nickname_change_required: true, self_exclusion_restricted: true }, 'Wallet'],
  [
    { credentials_required: true, nickname_change_required: true, self_exclusion_restricted: true },
    'LegacyCredentialSetup',
  ],
])('gates never fight: %j', async (flags, target) => {
  await openApp(flags);
  expect(stack()).toEqual([target]);
  // One change means that a single gate has moved the player. Two gates that disagree would push
  // the player to and fro, and the count would grow.
  expect(moves).toHaveBeenCalledTimes(1);
});

test('a gate opens and closes with the record of the player', async () => {
  await openApp({});
  expect(stack()).toEqual(['Main']);
  await act(async () => useAuthStore.setState({ user: { id: 'player-1', self_exclusion_restricted: true } }));
  expect(stack()).toEqual(['Wallet']);
  await act(async () => useAuthStore.setState({ user: { id: 'player-1' } }));
  // "Main", closed a moment ago, can be opened again and stays open.
  await go('Main');
  expect(currentRouteName()).toBe('Main');
});

test('a build without the target keeps the player at home, and stands still there', async () => {
  await openApp({ credentials_required: true, self_exclusion_restricted: true }, ['Main', 'Game']);
  expect(moves).not.toHaveBeenCalled();
  await go('Game');
  expect(stack()).toEqual(['Main']);
  // "Game" is one change and the way back to "Main" the second. A third would mean that the gates
  // go on resetting the stack at home.
  expect(moves).toHaveBeenCalledTimes(2);
});

test('whoever has signed out finds the sign-in in the place of every screen of players', async () => {
  await openApp(null);
  expect(stack()).toEqual(['Login']);
  await go('Register');
  expect(stack()).toEqual(['Login', 'Register']);
  // With `completeProfile` the same screen belongs to a player, so it closes for somebody who is
  // signed out.
  await act(async () => void openRoute('Register', { completeProfile: true }));
  expect(stack()).toEqual(['Login']);

  // A token alone keeps the gate open, although the user is still null.
  await act(async () => useAuthStore.setState({ accessToken: 'restored' }));
  await go('Wallet');
  expect(currentRouteName()).toBe('Wallet');
  await act(async () => useAuthStore.setState({ accessToken: null }));
  expect(stack()).toEqual(['Login']);
});

test('a screen that opens during the start waits for the stored session', async () => {
  // "Splash" moves to the front and becomes the first screen. The sign-in gate then leaves the
  // stack alone, though there is neither user nor token.
  await openApp(null, ['Splash', ...ALL_ROUTES.filter((name) => name !== 'Splash')]);
  await go('KYC');
  expect(stack()).toEqual(['Splash', 'KYC']);
});

test.each<[RouteName, number]>([
  ['Main', 1],
  ['NicknameChange', 1],
  ['Game', 0],
])('a return to the app on %s asks %i times for the player', async (route, times) => {
  const refreshUser = jest.fn(async () => true);
  useAuthStore.setState({ refreshUser });
  await openApp({});
  await act(async () => void resetStackTo(route));
  // Takes the listener out of the first recorded call: its first argument.
  const [[changeAppState]] = jest.mocked(subscribeAppState).mock.calls;
  changeAppState('background');
  changeAppState('active');
  expect(refreshUser).toHaveBeenCalledTimes(times);
});
