import { routeAllowedDuringSelfExclusion } from '../navigation/accountRestrictions';
import { currentRouteName, resetStackTo } from '../navigation/navigationRef';
import type { RouteName } from '../navigation/routes';
import { setAuthFailureCallback, setSessionRouteLookup } from '../services/http/sessionFailure';
import type { TerminalSocketKind } from '../services/realtime/connectErrors';
import { setTerminalSocketHandler } from '../services/realtime/socketTerminal';
import { subscribeSocketInstance } from '../services/socket';
import { tokensRemain } from '../services/tokenStorage';
import { isSignedIn, useAuthStore } from '../store/auth.store';
import { subscribeForeignSessions } from '../store/userCache';

/** Shows the sign-in at once; what the device has to forget is forgotten meanwhile. */
function endSession(): void {
  useAuthStore
    .getState()
    .logout()
    .catch(() => undefined);
  resetStackTo('Login');
}

/** They may have excluded themselves on another device: then the player's record does not say so yet. */
function keepToMoney(): void {
  void useAuthStore.getState().refreshUser();
  if (!routeAllowedDuringSelfExclusion(currentRouteName())) resetStackTo('Wallet');
}

function handleTerminalSocket(kind: TerminalSocketKind): void {
  if (kind === 'banned') endSession();
  else if (kind === 'self_excluded') keepToMoney();
  else resetStackTo('LegacyCredentialSetup');
}

/** This tab must not go on under the name of a player whose session is no longer the one in use. */
async function followOtherTab(): Promise<void> {
  const { user, refreshUser } = useAuthStore.getState();
  if (!user) return;
  if (await tokensRemain()) await refreshUser();
  // The player has signed out there, or has been told of the end.
  else endSession();
}

/** After a start without a line there is only what the device remembers of the player: no money, for one. */
function completeProfile(): void {
  const { user, refreshUser } = useAuthStore.getState();
  if (user && !user.wallet) void refreshUser();
}

/** Nobody can be signed out of a sign-up, but the same screen asks players for what their account lacks. */
function routeOfFailure(): RouteName | null {
  const route = currentRouteName();
  return route === 'Register' && isSignedIn() ? null : route;
}

export function registerSessionActions(): void {
  setSessionRouteLookup(routeOfFailure);
  setAuthFailureCallback(endSession);
  setTerminalSocketHandler(handleTerminalSocket);
  subscribeForeignSessions(() => void followOtherTab());
  subscribeSocketInstance((socket) => socket?.on('connect', completeProfile));
}
