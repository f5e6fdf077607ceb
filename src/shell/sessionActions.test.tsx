/*
 * Checks what the handlers of `registerSessionActions` do to the stack and the session when the
 * server shuts a player out. `expire` and `refuse` enter through the same modules in which the
 * handlers are registered, and two gates are mounted as well, so the stack shows what handlers and
 * gates do together. `logout` in the store is a mock that a test can delay or let fail.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import type { RouteName, RouteParams } from '../navigation/routes';
import { handleSessionFailure, noteAuthenticatedSession } from '../services/http/sessionFailure';
import type { TerminalSocketKind } from '../services/realtime/connectErrors';
import { clearTerminalSocketBlock, stopForTerminalKind } from '../services/realtime/socketTerminal';
import { useAuthStore } from '../store/auth.store';
import { CredentialSetupGate } from './gates/CredentialSetupGate';
import { SignInGate } from './gates/SignInGate';
import { registerSessionActions } from './sessionActions';

jest.mock('../services/api', () => ({ api: {} }));

const Stack = createNativeStackNavigator<RouteParams>();
const NoScreen = () => null;
const ROUTES: RouteName[] = ['Main', 'Game', 'Login', 'Wallet', 'LegacyCredentialSetup', 'Register'];

const logout = jest.fn<Promise<void>, []>();

async function openApp(): Promise<void> {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        {ROUTES.map((name) => (
          <Stack.Screen key={name} name={name} component={NoScreen} />
        ))}
      </Stack.Navigator>
      <SignInGate />
      <CredentialSetupGate />
    </NavigationContainer>,
  );
  // Leaves "Game" above "Main", so a reset to one screen differs from a mere step to it.
  await act(async () => navigationRef.navigate('Game'));
}

const stack = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

/** Two ways in which the server shuts a session out. */
const expire = () => act(async () => handleSessionFailure());
const refuse = (kind: TerminalSocketKind) => act(async () => stopForTerminalKind(kind));

beforeEach(() => {
  jest.useFakeTimers();
  registerSessionActions();
  // The modules live on between the tests: each one starts with a session noted as authenticated
  // and the socket block cleared.
  noteAuthenticatedSession();
  clearTerminalSocketBlock();
  // Takes away the user and nothing else, which is enough for the sign-in gate to close.
  logout.mockImplementation(async () => useAuthStore.setState({ user: null }));
  useAuthStore.setState({ user: { id: 'ana' }, logout });
});

// The number is how often the player is logged out. Self-exclusion and missing credentials keep
// the session and only change the screen.
test.each<[string, () => Promise<void>, RouteName, number]>([
  ['an expired session', expire, 'Login', 1],
  ['a ban', () => refuse('banned'), 'Login', 1],
  ['a self-exclusion', () => refuse('self_excluded'), 'Wallet', 0],
  ['missing credentials', () => refuse('credential_setup'), 'LegacyCredentialSetup', 0],
])('%s', async (_, happen, target, logouts) => {
  await openApp();
  await happen();
  expect(stack()).toEqual([target]);
  expect(logout).toHaveBeenCalledTimes(logouts);
});

test('a self-exclusion leaves a player where they may be, and asks how long it lasts', async () => {
  const refreshUser = jest.fn(async () => true);
  useAuthStore.setState({ refreshUser });
  await openApp();
  await act(async () => navigationRef.navigate('Wallet'));
  // "Wallet" stays open during a self-exclusion, so the stack must be the same before and after.
  // The record is fetched all the same, as it may not mention the exclusion yet.
  const before = stack();
  await refuse('self_excluded');
  expect(stack()).toEqual(before);
  expect(refreshUser).toHaveBeenCalledTimes(1);
});

test.each<[TerminalSocketKind, number]>([
  ['banned', 1],
  ['self_excluded', 0],
])('%s before there is a navigator', async (kind, logouts) => {
  // Nothing is rendered here. A ban still has to end the session, even with no stack to reset.
  await refuse(kind);
  expect(logout).toHaveBeenCalledTimes(logouts);
});

// The screen is the same in both rows and the user decides. With a player, `routeOfFailure` hides
// "Register" by returning null, so the failure leads to "Login". Without one it names the route,
// and the sign-up stays where it is.
test.each([
  ['a player who completes the profile', { id: 'ana' }, ['Login']],
  ['nobody who signs up', null, ['Login', 'Register']],
])('an expired session takes %s to the sign-in', async (_, user, screens) => {
  useAuthStore.setState({ user });
  await openApp();
  await act(async () => navigationRef.navigate('Register'));
  await expire();
  expect(stack()).toEqual(screens);
});

test('the sign-in waits neither for the logout nor for its success', async () => {
  let fail: (error: Error) => void = () => undefined;
  // Keeps `reject` within reach, so the logout is still pending at the first look at the stack and
  // fails before the second.
  logout.mockReturnValue(new Promise((_, reject) => (fail = reject)));
  await openApp();
  await expire();
  expect(stack()).toEqual(['Login']);
  await act(async () => fail(new Error('disk I/O error')));
  expect(stack()).toEqual(['Login']);
});

test('a player without credentials is not left on their screen when the session is over', async () => {
  let finish: () => void = () => undefined;
  logout.mockReturnValue(new Promise((resolve) => (finish = resolve)));
  useAuthStore.setState({ user: { id: 'ana', credentials_required: true } });
  await openApp();
  await expire();
  // While the logout is pending the record still asks for credentials, so that gate wins over the
  // reset to "Login". Once the user is gone, the sign-in gate takes over.
  expect(stack()).toEqual(['LegacyCredentialSetup']);
  await act(async () => {
    useAuthStore.setState({ user: null });
    finish();
  });
  expect(stack()).toEqual(['Login']);
});
