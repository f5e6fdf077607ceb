import { getLaunchLink, subscribeLinkEvents } from '../platform/launchLinks';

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

/** The platform may repeat the launch link as its first event; the splash screen has that one already. */
const shouldDeliverNativeAppLinkEvent = (url: string, launchLink: string | null, isFirst: boolean) =>
  !isFirst || url !== launchLink;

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
