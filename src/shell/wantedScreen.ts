import {
  userInSelfExclusionRestrictedMode,
  userMustChangeNickname,
  userMustSetLoginCredentials,
} from '../navigation/accountRestrictions';
import { currentRouteName, navigationRef, openRoute } from '../navigation/navigationRef';
import type { RouteParams, RouteName } from '../navigation/routes';
import { hasConsent } from '../lobby/consent';
import { isSignedIn, useAuthStore } from '../store/auth.store';
import { subscribeOpenDialogs } from '../theme/dialogs/openDialogs';
import { isSignInRoute, type AddressedRoute } from './web/webPaths';

let wanted: AddressedRoute | null = null;

/** What the page was opened for, but cannot show before the player is in. */
export function wantScreen(route: AddressedRoute | null): void {
  wanted = route;
}

function isOnWayIn(): boolean {
  const { user } = useAuthStore.getState();
  const route = currentRouteName();
  return (
    !isSignedIn() ||
    userMustSetLoginCredentials(user) ||
    userMustChangeNickname(user) ||
    userInSelfExclusionRestrictedMode(user) ||
    !route ||
    ['Splash', 'NicknameChange'].includes(route) ||
    isSignInRoute(route)
  );
}

/** Opens a player's screen: at once, or behind the whole way in. */
export function reachScreen(name: RouteName): void {
  if (isOnWayIn()) wantScreen({ name });
  else if (currentRouteName() !== name) openRoute(name);
}

/** The lobby is where every way in ends, but for those that a match or an invite takes elsewhere. */
async function goOn(): Promise<void> {
  if (!wanted || isOnWayIn()) return;
  if (currentRouteName() === 'Main' && !(await hasConsent())) return;
  const route = wanted;
  wanted = null;
  if (!route || currentRouteName() !== 'Main') return;
  // Nothing led there, and the lobby below would count as what did.
  openRoute(route.name, { navContext: 'perfil', ...route.params } as RouteParams[RouteName]);
}

/** Leads there as soon as the lobby is open to the player, once. */
export function followWantedScreen(): () => void {
  void goOn();
  const stopListening = [
    navigationRef.addListener('state', () => void goOn()),
    // The consent is given in a dialog.
    subscribeOpenDialogs(() => void goOn()),
  ];
  return () => stopListening.forEach((stop) => stop());
}
