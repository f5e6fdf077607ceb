// A page has no launch splash.
export const keepSplashScreen = (): void => undefined;

export const hideSplashScreen = (): void => undefined;
