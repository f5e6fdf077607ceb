import { useEffect } from 'react';
import { resetStackTo, whenNavigatorReady } from '../navigation/navigationRef';
import { classifyNativeAppLink } from '../referral/appLinks';
import { stageNativeAppLink, subscribeNativeAppLinks } from '../referral/arrivingLinks';
import { captureReferralFromHref } from '../referral/referralCapture';

let resetPending = false;

// The fresh key makes a new splash, also over an open one; it takes the staged link and starts over.
function resetToInviteSplash(): void {
  resetPending = false;
  resetStackTo('Splash', { key: `applink-${Date.now()}` });
}

function handleAppLink(url: string): void {
  const link = classifyNativeAppLink(url);
  if (link.type === 'referral') captureReferralFromHref(link.href).catch(() => undefined);
  if (link.type !== 'invite') return;
  stageNativeAppLink(link.href);
  if (resetPending) return;
  resetPending = true;
  whenNavigatorReady(resetToInviteSplash);
}

/** Links that arrive while the app runs. */
export const useNativeAppLinks = (): void => useEffect(() => subscribeNativeAppLinks(handleAppLink), []);
