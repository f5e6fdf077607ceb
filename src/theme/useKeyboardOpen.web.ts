import { KEYBOARD_BOTTOM_PX } from './browserChrome';
import { useBrowserChromeInsets } from './useBrowserChromeInsets';

/** A browser tells only how much of the page something covers. */
export const useKeyboardOpen = (): boolean => useBrowserChromeInsets().bottom >= KEYBOARD_BOTTOM_PX;
