import type { NavigationProp } from '@react-navigation/native';
import type { RouteName, RouteParams } from '../../navigation/routes';
import { peekPendingInviteToken } from '../../referral/pendingInvite';
import { navigateAfterAuth } from '../signIn/authSession';

type Navigation = Pick<NavigationProp<RouteParams>, 'dispatch' | 'getState' | 'canGoBack' | 'goBack'>;

/** Whoever came in through one of these has nothing left to do there. */
const WAYS_IN: readonly (RouteName | undefined)[] = [
  'Login',
  'LegacyPhoneLogin',
  'Register',
  'OTPVerification',
  'GoogleLinkPhone',
  'AccountReactivationCode',
];

/** On to a waiting invite, else back to where the missing profile had stopped the player. */
export async function leaveCompletedProfile(navigation: Navigation): Promise<void> {
  const invite = await peekPendingInviteToken().catch(() => null);
  const { routes, index } = navigation.getState();
  const cameThroughSignIn = WAYS_IN.includes(routes[index - 1]?.name);
  if (invite || cameThroughSignIn || !navigation.canGoBack()) await navigateAfterAuth(navigation);
  else navigation.goBack();
}
