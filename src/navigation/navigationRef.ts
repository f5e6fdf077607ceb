import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';
import { allowGameExitOnce } from './gameExitGuard';
import type { RouteName, RouteParams } from './routes';

/** The way to the navigator for all that is not a screen. Nothing moves before it is ready. */
export const navigationRef = createNavigationContainerRef<RouteParams>();

export const currentRouteName = (): RouteName | null =>
  navigationRef.isReady() ? ((navigationRef.getCurrentRoute()?.name as RouteName | undefined) ?? null) : null;

/** Whether this build has the screen; what leads to a missing one leads home instead. */
export const routeExists = (name: RouteName): boolean =>
  navigationRef.isReady() && navigationRef.getRootState()?.routeNames.includes(name) === true;

/** Goes back to the screen when it is open below, else opens it on top. False while the navigator is not ready. */
export function openRoute<Name extends RouteName>(name: Name, params?: RouteParams[Name]): boolean {
  if (!navigationRef.isReady()) return false;
  const action = routeExists(name)
    ? CommonActions.navigate(name, params, { pop: true })
    : CommonActions.navigate('Main', undefined, { pop: true });
  navigationRef.dispatch(action);
  return true;
}

/** Makes the screen the whole stack, so that there is no way back past it. */
export function resetStackTo(name: RouteName, options: { key?: string } = {}): boolean {
  if (!navigationRef.isReady()) return false;
  const target = routeExists(name) ? name : 'Main';
  const routes = navigationRef.getRootState()?.routes;
  const alreadyThere = routes?.length === 1 && routes[0].name === target;
  if (alreadyThere && !options.key) return true;
  allowGameExitOnce();
  navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name: target, key: options.key }] }));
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
