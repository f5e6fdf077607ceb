import type { EventArg, NavigationAction, NavigationState } from '@react-navigation/native';
import { isBrowserStep } from '../../navigation/useNoWayBack';
import type { RouteName } from '../../navigation/routes';
import { signedInUserId } from '../../store/auth.store';
import { isSignInRoute } from './webPaths';

type Removal = EventArg<'beforeRemove', true, { action: NavigationAction }>;

/** A browser's history remembers the way through the sign-in, where a player who is in has nothing left to do. */
export function refuseStepToSignIn(event: Removal): void {
  const { action } = event.data;
  if (!signedInUserId() || !isBrowserStep(action)) return;
  const { routes = [] } = (action.payload ?? {}) as Partial<NavigationState>;
  if (isSignInRoute(routes.at(-1)?.name as RouteName)) event.preventDefault();
}
