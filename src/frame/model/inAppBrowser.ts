const IN_APP_BROWSER_DISMISS_KEY = 'pv.inAppBrowserPopupDismissed';
const IOS_SAFARI_FOCUS_TIMEOUT_MS = 1500;

const IN_APP_BROWSER_TOKENS =
  /Instagram|FBAN|FBAV|FB_IAB|FBIOS|FB4A|TikTok|musical_ly|BytedanceWebview|Snapchat|Line\/|Twitter|LinkedInApp|Pinterest|WhatsApp|MicroMessenger/i;

type InAppBrowserPlatform = 'ios' | 'android' | 'unknown';

type PageAddress = Pick<Location, 'host' | 'pathname' | 'search' | 'href'>;

/** Whether the page runs in the browser that a social app brings along. */
export const isInAppBrowser = (userAgent = globalThis.navigator?.userAgent ?? ''): boolean =>
  IN_APP_BROWSER_TOKENS.test(userAgent);

export function detectInAppBrowserWebPlatform(userAgent: string): InAppBrowserPlatform {
  if (/iPhone|iPad|iPod/i.test(userAgent)) return 'ios';
  return /Android/i.test(userAgent) ? 'android' : 'unknown';
}

export function inAppBrowserManualHint(platform: InAppBrowserPlatform): string {
  if (platform === 'ios') return "Toque em ••• e em 'Abrir no navegador'";
  if (platform === 'android') return "Toque em ⋮ e em 'Abrir no navegador externo'";
  return "No Android, toque em ⋮ e em 'Abrir no navegador externo'. No iPhone, toque em ••• e em 'Abrir no navegador'.";
}

export const buildAndroidBrowserIntentUrl = ({ host, pathname, search, href }: PageAddress): string =>
  `intent://${host}${pathname}${search}#Intent;scheme=https;S.browser_fallback_url=${encodeURIComponent(href)};end`;

export const buildIosSafariUrl = ({ host, pathname, search }: PageAddress): string =>
  `x-safari-https://${host}${pathname}${search}`;

/** Asks for the address and tells whether the page then lost the player, which means that another browser opened. */
export function openIosSafariAndWatchFocus(
  address: string,
  timeoutMs = IOS_SAFARI_FOCUS_TIMEOUT_MS,
): Promise<boolean> {
  if (typeof window === 'undefined' || typeof document === 'undefined') return Promise.resolve(false);
  return new Promise((resolve) => {
    const watch = new AbortController();
    const settle = (hasLeft: boolean) => {
      watch.abort();
      clearTimeout(timer);
      resolve(hasLeft);
    };
    const leave = () => settle(true);
    const leaveWhenHidden = () => {
      if (document.visibilityState === 'hidden') leave();
    };
    const timer = setTimeout(() => settle(false), timeoutMs);
    document.addEventListener('visibilitychange', leaveWhenHidden, { signal: watch.signal });
    window.addEventListener('blur', leave, { signal: watch.signal });
    window.addEventListener('pagehide', leave, { signal: watch.signal });
    window.location.href = address;
  });
}

// A browser that blocks site data throws on every touch of sessionStorage.
export function isInAppBrowserPromptDismissed(): boolean {
  try {
    return window.sessionStorage.getItem(IN_APP_BROWSER_DISMISS_KEY) === '1';
  } catch {
    return false;
  }
}

export function dismissInAppBrowserPrompt(): void {
  try {
    window.sessionStorage.setItem(IN_APP_BROWSER_DISMISS_KEY, '1');
  } catch {
    // The prompt then comes back on the next page.
  }
}
