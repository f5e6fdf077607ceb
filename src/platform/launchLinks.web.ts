export const webLaunchHref: string = typeof window === 'undefined' ? '' : window.location.href;

export const getLaunchLink = async (): Promise<string | null> => webLaunchHref || null;

// A page that gets a new address is loaded anew.
export const subscribeLinkEvents = (_listener: (url: string | null | undefined) => void): (() => void) => {
  return () => undefined;
};
