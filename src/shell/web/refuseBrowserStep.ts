import type { EventArg, NavigationAction, NavigationState } from '@react-navigation/native';
import { isBrowserStep } from '../../navigation/useNoWayBack';
import type { RouteName } from '../../navigation/routes';
import { signedInUserId } from '../../store/auth.store';
import { closeTopmostDialog, isDialogOpen } from '../../theme/dialogs/openDialogs';
import { isSignInRoute } from './webPaths';

type Removal = EventArg<'beforeRemove', true, { action: NavigationAction }>;

/** The browser's history remembers the way through the sign-in, where a player who is in has nothing left to do. */
function leadsToSignIn({ payload }: NavigationAction): boolean {
  const { routes = [] } = (payload ?? {}) as Partial<NavigationState>;
  return signedInUserId() !== '' && isSignInRoute(routes.at(-1)?.name as RouteName);
}

/** The browser's way back closes a dialog first, as the phone's key does. */
export function refuseBrowserStep(event: Removal): void {
  const { action } = event.data;
  if (!isBrowserStep(action)) return;
  const isForDialog = isDialogOpen();
  if (isForDialog) closeTopmostDialog();
  if (isForDialog || leadsToSignIn(action)) event.preventDefault();
}
