import { initialWindowMetrics } from 'react-native-safe-area-context';
import { BOTTOM_NAV_H } from '../../frame/bottomNavRoutes';

const initial = initialWindowMetrics?.insets;

/** What the system's own bars cover. Screens draw under their place and know nothing of it; notices keep clear. */
export const SYSTEM_INSETS = { top: initial?.top ?? 0, bottom: initial?.bottom ?? 0 };

const OTA_NOTICE_GAP_ABOVE_TAB = 16;
const OTA_NOTICE_MIN_HEIGHT = 44;
const APK_NOTICE_GAP_ABOVE_OTA = 12;

/** From the end of the window up, whether the screen has tabs or not. */
export const OTA_NOTICE_BOTTOM = BOTTOM_NAV_H + Math.max(SYSTEM_INSETS.bottom, 8) + OTA_NOTICE_GAP_ABOVE_TAB;
export const APK_NOTICE_BOTTOM = OTA_NOTICE_BOTTOM + OTA_NOTICE_MIN_HEIGHT + APK_NOTICE_GAP_ABOVE_OTA;
