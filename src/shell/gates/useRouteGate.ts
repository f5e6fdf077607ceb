import { useEffect } from 'react';
import { currentRouteName, navigationRef, resetStackTo } from '../../navigation/navigationRef';
import type { RouteName } from '../../navigation/routes';
import { useAuthStore } from '../../store/auth.store';
import type { UserRecord } from '../../store/userRecord';

type User = UserRecord | null;

/**
 * Keeps a player on certain screens for as long as `applies` holds. `redirect` names the screen that takes the
 * place of the current one, or null when the player may stay. Both must be stable functions.
 */
export function useRouteGate(
  applies: (user: User, accessToken: string | null) => boolean,
  redirect: (user: User, route: RouteName | null) => RouteName | null,
): void {
  const isClosed = useAuthStore(({ user, accessToken }) => applies(user, accessToken));

  useEffect(() => {
    if (!isClosed) return;
    const check = () => {
      const { user, accessToken } = useAuthStore.getState();
      const target =
        navigationRef.isReady() && applies(user, accessToken) && redirect(user, currentRouteName());
      if (target) resetStackTo(target);
    };
    check();
    return navigationRef.addListener('state', check);
  }, [isClosed, applies, redirect]);
}
