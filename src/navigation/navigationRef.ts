import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
  type NavigationState,
} from '@react-navigation/native';
import { allowGameExitOnce } from './gameExitGuard';
import type { RouteName, RouteParams } from './routes';

/** The way to the navigator for all that is not a screen. Nothing moves before it is ready. */
export const navigationRef = createNavigationContainerRef<RouteParams>();

export const currentRouteName = (): RouteName | null =>
  navigationRef.isReady() ? ((navigationRef.getCurrentRoute()?.name as RouteName | undefined) ?? null) : null;

/** Whether this build has the screen. */
export const routeExists = (name: RouteName): boolean =>
  navigationRef.isReady() && navigationRef.getRootState()?.routeNames.includes(name) === true;

/** What leads to a screen that this build does not have leads home instead. */
const routeOrHome = (name: RouteName, params?: object): { name: RouteName; params?: object } =>
  routeExists(name) ? { name, params } : { name: 'Main' };

/** Puts the screen in the place of the one that the action is dispatched from. */
export function replaceByRoute(name: RouteName, params?: object) {
  const target = routeOrHome(name, params);
  return StackActions.replace(target.name, target.params);
}

/**
 * Makes the screen the whole stack, so that there is no way back past it. What else the navigator's state holds stays
 * the same: by that a browser's history takes its own steps back.
 */
export const resetToRoute =
  (name: RouteName, params?: object, key?: string) =>
  (state: NavigationState): CommonActions.Action => {
    const route = { ...routeOrHome(name, params), ...(key && { key }) };
    return CommonActions.reset({ ...state, index: 0, routes: [route] });
  };

/**
 * From a screen that is done with to a table, and the lobby below it, as on any other way there: from the only screen
 * a browser's step back leaves the page, and the match with it.
 */
export const resetToTable =
  (params?: object) =>
  (state: NavigationState): CommonActions.Action =>
    CommonActions.reset({ ...state, index: 1, routes: [{ name: 'Main' }, { name: 'Game', params }] });

/** Goes back to the screen when it is open below, else opens it on top. False while the navigator is not ready. */
export function openRoute<Name extends RouteName>(name: Name, params?: RouteParams[Name]): boolean {
  if (!navigationRef.isReady()) return false;
  const target = routeOrHome(name, params);
  navigationRef.dispatch(CommonActions.navigate(target.name, target.params, { pop: true }));
  return true;
}

/** The same at once, from anywhere. False while the navigator is not ready. */
export function resetStackTo(name: RouteName, options: { key?: string } = {}): boolean {
  if (!navigationRef.isReady()) return false;
  const target = routeOrHome(name).name;
  const routes = navigationRef.getRootState()?.routes;
  const alreadyThere = routes?.length === 1 && routes[0].name === target;
  if (alreadyThere && !options.key) return true;
  allowGameExitOnce();
  navigationRef.dispatch(resetToRoute(name, undefined, options.key));
  return true;
}

/** Runs the action now, or as soon as there is a navigator to move. */
export function whenNavigatorReady(action: () => void): void {
  if (navigationRef.isReady()) return action();
  const stopListening = navigationRef.addListener('ready', () => {
    stopListening();
    action();
  });
}
