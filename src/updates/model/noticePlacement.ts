import { initialWindowMetrics } from 'react-native-safe-area-context';
import { BOTTOM_NAV_H } from '../../frame/bottomNavRoutes';

const initial = initialWindowMetrics?.insets;

/** What the system's own bars cover. Screens draw under their place and know nothing of it; notices keep clear. */
export const SYSTEM_INSETS = { top: initial?.top ?? 0, bottom: initial?.bottom ?? 0 };

const ABOVE_TABS = 16;
const SCRIPT_NOTICE_H = 44;
const BETWEEN_NOTICES = 12;

/** From the end of the window up, whether the screen has tabs or not. */
export const SCRIPT_NOTICE_BOTTOM = BOTTOM_NAV_H + Math.max(SYSTEM_INSETS.bottom, 8) + ABOVE_TABS;
export const PACKAGE_NOTICE_BOTTOM = SCRIPT_NOTICE_BOTTOM + SCRIPT_NOTICE_H + BETWEEN_NOTICES;
