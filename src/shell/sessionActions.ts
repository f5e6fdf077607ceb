import { currentRouteName, resetStackTo } from '../navigation/navigationRef';
import { setAuthFailureCallback, setSessionRouteLookup } from '../services/http/sessionFailure';
import type { TerminalSocketKind } from '../services/realtime/connectErrors';
import { setTerminalSocketHandler } from '../services/realtime/socketTerminal';
import { useAuthStore } from '../store/auth.store';
import { subscribeForeignSessions } from '../store/userCache';

/** Shows the sign-in at once; what the device has to forget is forgotten meanwhile. */
function endSession(): void {
  void useAuthStore
    .getState()
    .logout()
    .catch(() => undefined)
    .then(() => {
      // Until the logout had ended, the credential gate may have thrown the first reset back.
      const isStranded = !useAuthStore.getState().user && currentRouteName() === 'LegacyCredentialSetup';
      if (isStranded) resetStackTo('Login');
    });
  resetStackTo('Login');
}

function handleTerminalSocket(kind: TerminalSocketKind): void {
  if (kind === 'banned') endSession();
  else resetStackTo(kind === 'self_excluded' ? 'Wallet' : 'LegacyCredentialSetup');
}

/** This tab must not go on under the name of a player whose session is no longer the one in use. */
function followOtherTab(): void {
  const { user, refreshUser } = useAuthStore.getState();
  if (user) void refreshUser();
}

export function registerSessionActions(): void {
  setSessionRouteLookup(currentRouteName);
  setAuthFailureCallback(endSession);
  setTerminalSocketHandler(handleTerminalSocket);
  subscribeForeignSessions(followOtherTab);
}
