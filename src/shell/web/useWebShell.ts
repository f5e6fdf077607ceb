/** Only a page has a shell around the app. */
export const useWebShell = (): void => undefined;
