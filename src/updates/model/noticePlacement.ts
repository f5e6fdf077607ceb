import { BOTTOM_NAV_H } from '../../frame/bottomNavRoutes';
import { SYSTEM_INSETS } from '../../theme/systemInsets';

const OTA_NOTICE_GAP_ABOVE_TAB = 16;
const OTA_NOTICE_MIN_HEIGHT = 44;
const APK_NOTICE_GAP_ABOVE_OTA = 12;

/** From the end of the window up, whether the screen has tabs or not. */
export const OTA_NOTICE_BOTTOM = BOTTOM_NAV_H + Math.max(SYSTEM_INSETS.bottom, 8) + OTA_NOTICE_GAP_ABOVE_TAB;
export const APK_NOTICE_BOTTOM = OTA_NOTICE_BOTTOM + OTA_NOTICE_MIN_HEIGHT + APK_NOTICE_GAP_ABOVE_OTA;
