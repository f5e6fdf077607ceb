import { isTabletWidth } from '../../board/portraitSeatGeometry';
import { isLowScreen, isNarrowScreen, uprightTableMaxWidth } from '../layout/tableSize';

const TABLE_SIDES = 10;
const PHONE = { side: 8, seat: 78, gap: 6 };
const NARROW_PHONE = { side: 4, seat: 76, gap: 4 };
const TABLET = { side: 8, seat: 117, gap: 9 };

/** Of the ground on which an upright table's hand lies, with one row of tiles. */
export function handTrayHeight({ width, height }: { width: number; height: number }): number {
  if (isTabletWidth(width)) return 118;
  return isLowScreen(height) ? 74 : 84;
}

/** The widths of the viewer's seat, of the hand beside it and of the gap between them, at an upright table. */
export function handColumns(screenWidth: number): { seat: number; gap: number; hand: number } {
  const phone = isNarrowScreen(screenWidth) ? NARROW_PHONE : PHONE;
  const { side, seat, gap } = isTabletWidth(screenWidth) ? TABLET : phone;
  const table = Math.min(screenWidth - 2 * TABLE_SIDES, uprightTableMaxWidth(screenWidth));
  return { seat, gap, hand: table - 2 * side - seat - gap };
}
