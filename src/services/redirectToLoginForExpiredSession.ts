import type { NavigationProp } from '@react-navigation/native';
import { allowGameExitOnce } from '../navigation/gameExitGuard';
import { resetStackTo } from '../navigation/navigationRef';
import type { RouteParams } from '../navigation/routes';
import { useAuthStore } from '../store/auth.store';
import { toast } from '../store/toast.store';
import { SESSION_RELOGIN_MESSAGE } from './sessionErrors';

type Navigation = Pick<NavigationProp<RouteParams>, 'reset'>;

/** For screens that learn from a refused action that the session is over. */
export async function redirectToLoginForExpiredSession(navigation?: Navigation): Promise<void> {
  toast.error(SESSION_RELOGIN_MESSAGE);
  await useAuthStore
    .getState()
    .logout()
    .catch(() => undefined);
  // A failed request may have led to the sign-in before, and the player may have used it since.
  if (useAuthStore.getState().accessToken || resetStackTo('Login')) return;
  allowGameExitOnce();
  navigation?.reset({ index: 0, routes: [{ name: 'Login' }] });
}
