export const webLaunchHref: string = typeof window === 'undefined' ? '' : window.location.href;

// The navigator writes the address anew but keeps this part, and with it an invite that was answered long ago.
if (webLaunchHref.includes('#')) window.history.replaceState(null, '', webLaunchHref.split('#')[0]);

let launchLink: string | null = webLaunchHref || null;

export const getLaunchLink = async (): Promise<string | null> => launchLink;

export async function forgetLaunchLink(link: string): Promise<void> {
  if (link === launchLink) launchLink = null;
}

// A page that gets a new address is loaded anew.
export const subscribeLinkEvents = (_listener: (url: string | null | undefined) => void): (() => void) => {
  return () => undefined;
};
