import type { ViewStyle } from 'react-native';
import { isDesktopWeb, isTablet } from './scale';

/** The widest that a column of content gets. */
export const DESKTOP_MAX_W = 680;

export function dialogMaxW(wide: number, phone: number, desktop = DESKTOP_MAX_W): number {
  if (isDesktopWeb) return Math.min(desktop, DESKTOP_MAX_W);
  return isTablet ? Math.min(wide, DESKTOP_MAX_W) : phone;
}

export const desktopColumn = {
  width: '100%',
  maxWidth: DESKTOP_MAX_W,
  alignSelf: 'center',
} as const satisfies ViewStyle;

/** A screen's main column; it may shrink below its content. */
export const screenColumnStyle = { flex: 1, minHeight: 0 } as const satisfies ViewStyle;

/** For a scrolled view without any control: not every browser lets the keys in there by itself. */
export const SCROLLED_BY_KEYS = { tabIndex: 0 } as const;

export const screenScrollStyle = screenColumnStyle;

/**
 * Android makes room only while the keyboard is up, or a gap stays behind once it has gone. With "height" a phone that
 * was turned would keep the height of its first layout.
 */
export const socialKeyboardBehavior = (platform: string, keyboardOpen: boolean): 'padding' | undefined =>
  platform === 'ios' || (platform === 'android' && keyboardOpen) ? 'padding' : undefined;
