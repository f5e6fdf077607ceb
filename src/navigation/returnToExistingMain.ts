import { CommonActions, type NavigationState } from '@react-navigation/native';
import { allowGameExitOnce } from './gameExitGuard';
import { navigationRef, resetToRoute } from './navigationRef';
import type { RouteParams } from './routes';

/** Leaves a table or a tournament for the lobby, which is as the player left it. */
export function returnToExistingMain(params?: RouteParams['Main']): void {
  if (!navigationRef.isReady()) return;
  const state = navigationRef.getRootState() as NavigationState;
  const main = state.routes.findIndex(({ name }) => name === 'Main');
  allowGameExitOnce();
  if (main < 0) return navigationRef.dispatch(resetToRoute('Main', params));
  const routes = state.routes
    .slice(0, main + 1)
    .map((route, index) =>
      index === main && params ? { ...route, params: { ...route.params, ...params } } : route,
    );
  navigationRef.dispatch(CommonActions.reset({ ...state, routes, index: main }));
}
