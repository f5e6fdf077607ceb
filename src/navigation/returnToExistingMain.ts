import { CommonActions, type NavigationState } from '@react-navigation/native';
import { allowGameExitOnce } from './gameExitGuard';
import { navigationRef } from './navigationRef';
import type { RouteName, RouteParams } from './routes';

/** A screen and what it is opened with. */
export type NextRoute = { [Name in RouteName]: { name: Name; params: RouteParams[Name] } }[RouteName];

/** Leaves a table or a tournament for the lobby, which is as the player left it, or for a screen right above it. */
export function returnToExistingMain(params?: RouteParams['Main'], next?: NextRoute): void {
  if (!navigationRef.isReady()) return;
  const state = navigationRef.getRootState() as NavigationState;
  const at = state.routes.findIndex(({ name }) => name === 'Main');
  const known: { name: string; params?: object } = at < 0 ? { name: 'Main' } : state.routes[at];
  const main = params ? { ...known, params: { ...known.params, ...params } } : known;
  const routes = [...state.routes.slice(0, Math.max(0, at)), main, ...(next ? [next] : [])];
  allowGameExitOnce();
  navigationRef.dispatch(CommonActions.reset({ ...state, routes, index: routes.length - 1 }));
}
