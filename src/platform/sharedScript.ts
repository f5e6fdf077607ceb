/** Only the browser loads the app in several scripts. */
export const fetchSharedScriptWithOthers = (): void => undefined;
