import type { NavigationProp } from '@react-navigation/native';
import { routesWith } from '../../navigation/routeFacts';
import type { RouteParams } from '../../navigation/routes';
import { peekPendingInviteToken } from '../../referral/pendingInvite';
import { navigateAfterAuth } from '../signIn/authSession';

type Navigation = Pick<NavigationProp<RouteParams>, 'dispatch' | 'getState' | 'canGoBack' | 'goBack'>;

/** On to a waiting invite, else back to where the missing profile had stopped the player. */
export async function leaveCompletedProfile(navigation: Navigation): Promise<void> {
  const invite = await peekPendingInviteToken().catch(() => null);
  const { routes, index } = navigation.getState();
  // There is nothing left to do there.
  const cameThroughSignIn = routesWith('signIn').includes(routes[index - 1]?.name);
  if (invite || cameThroughSignIn || !navigation.canGoBack()) await navigateAfterAuth(navigation);
  else navigation.goBack();
}
