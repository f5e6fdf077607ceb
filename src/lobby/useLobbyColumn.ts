import { useWindowDimensions } from 'react-native';
import { DESKTOP_MAX_W } from '../theme/layout';

/** Free at both sides of the list. */
export const LIST_SIDE = 12;
export const LIST_GAP = 8;

/** Two tables beside each other, each as wide as on a phone. */
const WIDE_COLUMN = 636;

/** How wide the lobby's list is, and whether two tables share a row of it. */
export function useLobbyColumn(): { width: number; isWide: boolean } {
  const width = Math.min(useWindowDimensions().width, DESKTOP_MAX_W) - 2 * LIST_SIDE;
  return { width, isWide: width >= WIDE_COLUMN };
}
