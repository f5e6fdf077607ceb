import type { NavigationProp } from '@react-navigation/native';
import { userInSelfExclusionRestrictedMode } from '../../navigation/accountRestrictions';
import { replaceByRoute, resetToRoute } from '../../navigation/navigationRef';
import type { RouteParams } from '../../navigation/routes';
import { peekPendingInviteToken } from '../../referral/pendingInvite';
import { useAuthStore } from '../../store/auth.store';
import type { AuthSession, UserRecord } from '../../store/userRecord';
import { forgetRegisterDraft } from '../signUp/registerDraft';

export type AuthNavigation = Pick<NavigationProp<RouteParams>, 'dispatch'>;

const isText = (value: unknown) => typeof value === 'string' && value !== '';

/** Whether a reply that may ask for a further step opens a session already. */
export function opensSession(reply: unknown): reply is AuthSession {
  const { accessToken, refreshToken } = (reply ?? {}) as Partial<AuthSession>;
  return isText(accessToken) && isText(refreshToken);
}

/**
 * What every way of signing in does with the server's reply, before it goes on. A reply without a player fails,
 * wordless, so that the screen says what it says of any failure.
 */
export function openAuthSession(reply: AuthSession): void {
  if (!opensSession(reply) || !isText(reply.user?.id)) throw new Error();
  const { setTokens, setUser } = useAuthStore.getState();
  setTokens(reply.accessToken, reply.refreshToken);
  setUser(reply.user);
  forgetRegisterDraft();
}

/**
 * From a sign-in to the first screen behind it: a friend's invite comes before the lobby. The screens of the sign-in
 * are over, also for the way back.
 */
export async function navigateAfterAuth(navigation: AuthNavigation): Promise<void> {
  if (userInSelfExclusionRestrictedMode(useAuthStore.getState().user))
    return navigation.dispatch(resetToRoute('Wallet'));
  const token = await peekPendingInviteToken().catch(() => null);
  navigation.dispatch(token ? resetToRoute('ChallengeInvite', { token }) : resetToRoute('Main'));
}

export async function navigateAfterAuthOrCompleteProfile(
  navigation: AuthNavigation,
  user: UserRecord,
  params?: Omit<NonNullable<RouteParams['Register']>, 'completeProfile'>,
): Promise<void> {
  if (user.profile_complete === false)
    navigation.dispatch(replaceByRoute('Register', { ...params, completeProfile: true }));
  else await navigateAfterAuth(navigation);
}

/** After a code was right. An account without e-mail or password gets them first, with no way back. */
export async function finishVerifiedSession(
  navigation: AuthNavigation,
  reply: AuthSession,
  goOn: (user: UserRecord) => void | Promise<void>,
): Promise<void> {
  openAuthSession(reply);
  if (reply.credentialsRequired === true || reply.user.credentials_required === true)
    navigation.dispatch(resetToRoute('LegacyCredentialSetup'));
  else await goOn(reply.user);
}
