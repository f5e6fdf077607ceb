import { useEffect } from 'react';
import { parseDiditVerificationSessionId } from '../identity/parseDiditVerificationSessionId';
import { resetStackTo, whenNavigatorReady } from '../navigation/navigationRef';
import { classifyNativeAppLink } from '../referral/appLinks';
import { noteFollowedLink, stageNativeAppLink, subscribeNativeAppLinks } from '../referral/arrivingLinks';
import { captureReferralFromHref } from '../referral/referralCapture';
import { reachScreen } from './wantedScreen';

let resetPending = false;

// The fresh key makes a new splash, also over an open one; it takes the staged link and starts over.
function resetToInviteSplash(): void {
  resetPending = false;
  resetStackTo('Splash', { key: `applink-${Date.now()}` });
}

function handleAppLink(url: string): void {
  // The screen itself follows the link.
  if (parseDiditVerificationSessionId(url)) reachScreen('KYC');
  const link = classifyNativeAppLink(url);
  if (link.type === 'referral')
    captureReferralFromHref(link.href)
      .then(() => noteFollowedLink(url))
      .catch(() => undefined);
  if (link.type !== 'invite') return;
  stageNativeAppLink(link.href);
  if (resetPending) return;
  resetPending = true;
  whenNavigatorReady(resetToInviteSplash);
}

/** Links that arrive while the app runs. */
export const useNativeAppLinks = (): void => useEffect(() => subscribeNativeAppLinks(handleAppLink), []);
