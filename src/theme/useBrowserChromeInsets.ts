import { NO_CHROME, type ChromeInsets } from './browserChrome';

/** No browser stands around the phone app. */
export const useBrowserChromeInsets = (): ChromeInsets => NO_CHROME;
