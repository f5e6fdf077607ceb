import type { NavigationAction, NavigationState } from '@react-navigation/native';
import { navigationRef } from '../../navigation/navigationRef';
import { isBrowserStep } from '../../navigation/useNoWayBack';
import type { RouteName } from '../../navigation/routes';
import { signedInUserId } from '../../store/auth.store';
import { closeTopmostDialog, isDialogOpen } from '../../theme/dialogs/openDialogs';
import { getWebPathFromState } from './webLinking';
import type { Removal } from './stepGuard';
import { isSignInRoute } from './webPaths';

/** The browser's history remembers the way through the sign-in, where a player who is in has nothing left to do. */
function leadsToSignIn({ payload }: NavigationAction): boolean {
  const { routes = [] } = (payload ?? {}) as Partial<NavigationState>;
  return signedInUserId() !== '' && isSignInRoute(routes.at(-1)?.name as RouteName);
}

/**
 * After a refused step the container leads the browser back to where it was. A reloaded page doesn't know how far that
 * is: it has only the address of what lies below, and the next step would leave the app.
 */
function keepPlace(event: Removal): void {
  const { type, payload } = event.data.action;
  if (type !== 'RESET' || (payload as Partial<NavigationState>).key) return;
  const state = navigationRef.getRootState();
  // Whoever refuses comes after this.
  queueMicrotask(() => {
    if (event.defaultPrevented && navigationRef.getRootState() === state)
      window.history.pushState(null, '', getWebPathFromState(state));
  });
}

/** The browser's way back closes a dialog first, as the phone's key does. */
export function refuseBrowserStep(event: Removal): void {
  const { action } = event.data;
  if (!isBrowserStep(action)) return;
  const isForDialog = isDialogOpen();
  if (!isForDialog && leadsToSignIn(action)) return event.preventDefault();
  keepPlace(event);
  if (!isForDialog) return;
  closeTopmostDialog();
  event.preventDefault();
}
