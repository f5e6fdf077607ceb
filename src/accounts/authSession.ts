import type { NavigationProp } from '@react-navigation/native';
import { userInSelfExclusionRestrictedMode } from '../navigation/accountRestrictions';
import { replaceByRoute } from '../navigation/navigationRef';
import type { RouteParams } from '../navigation/routes';
import { peekPendingInviteToken } from '../referral/pendingInvite';
import { useAuthStore } from '../store/auth.store';
import type { AuthSession } from '../store/userRecord';

type Navigation = Pick<NavigationProp<RouteParams>, 'dispatch'>;

const isText = (value: unknown) => typeof value === 'string' && value !== '';

/** What every way of signing in does with the server's reply, before it goes on. False when it opens no session. */
export function openAuthSession(reply: Partial<AuthSession> | null): boolean {
  const { accessToken, refreshToken, user } = (reply ?? {}) as AuthSession;
  if (![accessToken, refreshToken, user?.id].every(isText)) return false;
  const { setTokens, setUser } = useAuthStore.getState();
  setTokens(accessToken, refreshToken);
  setUser(user);
  return true;
}

/** From a sign-in to the first screen behind it: a friend's invite comes before the lobby. */
export async function navigateAfterAuth(navigation: Navigation): Promise<void> {
  if (userInSelfExclusionRestrictedMode(useAuthStore.getState().user))
    return navigation.dispatch(replaceByRoute('Wallet'));
  const token = await peekPendingInviteToken().catch(() => null);
  navigation.dispatch(token ? replaceByRoute('ChallengeInvite', { token }) : replaceByRoute('Main'));
}
