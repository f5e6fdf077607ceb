import { forgetLaunchLink, getLaunchLink, subscribeLinkEvents } from '../platform/launchLinks';

let stagedLink: string | null = null;

/** Keeps an invite link for the next splash screen. */
export function stageNativeAppLink(href: string): void {
  stagedLink = href;
}

export function takeStagedNativeAppLink(): string | null {
  const href = stagedLink;
  stagedLink = null;
  return href;
}

let followedLink: string | null = null;

/** Whoever has followed a link says so: a window that is made anew would be given it again. */
export function noteFollowedLink(link: string): void {
  followedLink = link;
  forgetLaunchLink(link).catch(() => undefined);
}

/**
 * The platform may repeat the launch link as its first event, which the splash screen is about to follow. After that
 * the player has tapped it once more.
 */
const shouldDeliverNativeAppLinkEvent = (url: string, launchLink: string | null, isFirst: boolean) =>
  !isFirst || url !== launchLink || url === followedLink;

/** Hears of the links that arrive while the app runs. */
export function subscribeNativeAppLinks(callback: (url: string) => void): () => void {
  const launchLink = getLaunchLink().catch(() => null);
  let isFirst = true;
  let hasEnded = false;

  const unsubscribe = subscribeLinkEvents((url) => {
    if (!url) return;
    void launchLink.then((launched) => {
      if (hasEnded) return;
      const delivers = shouldDeliverNativeAppLinkEvent(url, launched, isFirst);
      isFirst = false;
      if (delivers) callback(url);
    });
  });

  return () => {
    hasEnded = true;
    unsubscribe();
  };
}
