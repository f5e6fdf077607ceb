import { navigationRef } from '../../navigation/navigationRef';
import { routeOpenToVisitors, type AddressedRoute } from '../web/webPaths';
import { useRouteGate } from './useRouteGate';

const isNobodySignedIn = (user: object | null, accessToken: string | null) => !user && !accessToken;

/** While the splash stands, below a tapped notification's screen too, the stored session has yet to be read. */
const isStarting = () => navigationRef.getRootState()?.routes.some(({ name }) => name === 'Splash');

const redirect = () =>
  isStarting() || routeOpenToVisitors(navigationRef.getCurrentRoute() as AddressedRoute) ? null : 'Login';

/** Whoever has signed out can still reach a player's screen, as by the "forward" of a browser. */
export function SignInGate(): null {
  useRouteGate(isNobodySignedIn, redirect);
  return null;
}
