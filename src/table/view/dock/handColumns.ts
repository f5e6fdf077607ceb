import { isNarrowScreen } from '../layout/tableSize';

const TABLE_SIDES = 10;
const TABLE_MAX_WIDTH = 480;

/** The widths of the viewer's seat, of the hand beside it and of the gap between them, at an upright table. */
export function handColumns(screenWidth: number): { seat: number; gap: number; hand: number } {
  const [side, seat, gap] = isNarrowScreen(screenWidth) ? [4, 76, 4] : [8, 78, 6];
  const table = Math.min(screenWidth - 2 * TABLE_SIDES, TABLE_MAX_WIDTH);
  return { seat, gap, hand: table - 2 * side - seat - gap };
}
