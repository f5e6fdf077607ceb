import { fonts } from '../../../theme/tokens';

/** On the narrowest phones the theme's own would be too small to read. */
export const SMALL_SEAT_TEXT = Math.max(11, fonts.sizes.xs);
