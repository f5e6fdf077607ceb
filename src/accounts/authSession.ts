import { StackActions, type NavigationProp } from '@react-navigation/native';
import { userInSelfExclusionRestrictedMode } from '../navigation/accountRestrictions';
import { routeExists } from '../navigation/navigationRef';
import type { RouteName, RouteParams } from '../navigation/routes';
import { peekPendingInviteToken } from '../referral/pendingInvite';
import { useAuthStore } from '../store/auth.store';
import type { AuthSession } from '../store/userRecord';

type Navigation = Pick<NavigationProp<RouteParams>, 'dispatch'>;

/** What every way of signing in does with the server's reply, before it goes on. */
export function openAuthSession({ accessToken, refreshToken, user }: AuthSession): void {
  const { setTokens, setUser } = useAuthStore.getState();
  setTokens(accessToken, refreshToken);
  setUser(user);
}

function replaceRoute(navigation: Navigation, name: RouteName, params?: object): void {
  const action = routeExists(name) ? StackActions.replace(name, params) : StackActions.replace('Main');
  navigation.dispatch(action);
}

/** From a sign-in to the first screen behind it: a friend's invite comes before the lobby. */
export async function navigateAfterAuth(navigation: Navigation): Promise<void> {
  if (userInSelfExclusionRestrictedMode(useAuthStore.getState().user))
    return replaceRoute(navigation, 'Wallet');
  const token = await peekPendingInviteToken().catch(() => null);
  if (token) replaceRoute(navigation, 'ChallengeInvite', { token });
  else replaceRoute(navigation, 'Main');
}
