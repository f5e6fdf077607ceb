import { Dimensions, Platform } from 'react-native';

/** Sizes are drawn for a phone 375 wide and follow the window as it was at start, never a later turn. */
const DESIGN_SHORT_SIDE = 375;

const { width, height } = Dimensions.get('window');
const shortSide = Math.min(width, height);

export const isDesktopWeb =
  Platform.OS === 'web' && window.matchMedia('(min-width: 900px) and (pointer: fine)').matches;

// A desktop window says nothing of the column inside it, so there everything keeps its drawn size.
const scaledShortSide = isDesktopWeb ? DESIGN_SHORT_SIDE : shortSide;

export const scale = (size: number): number => Math.round((size * scaledShortSide) / DESIGN_SHORT_SIDE);

export const moderateScale = (size: number, factor = 0.45): number =>
  Math.round(size + (scale(size) - size) * factor);

export const isTablet = shortSide >= 768;

/** How much larger the table draws its tiles on larger screens. */
export const tileScale = Math.min(1.6, Math.max(1, shortSide / DESIGN_SHORT_SIDE));
