import type { Rect } from '../../board/rects';
import { towardTable, type DragAxis } from './dragGeometry';

/** How far the zone that takes a tile back reaches beyond the hand. */
const ZONE_LEAD = { up: -20, down: 44 };
/** Counts as a way to the table while nobody knows where the hand ends. */
const BLIND_WAY_PX = 64;

/** What of a drag decides whether it has reached the table. Window px. */
export interface DragCourse {
  axis: DragAxis;
  startY: number;
  /** Null when the hand could not be measured. */
  returnLineY: number | null;
}

export const handReturnLineY = (axis: DragAxis, hand: Rect | null): number | null =>
  hand && hand.y + (axis === 'down' ? hand.height : 0) + ZONE_LEAD[axis];

export function handDragReleaseOnTable(
  { axis, startY, returnLineY }: DragCourse,
  fingerY: number,
  isOverTarget: boolean,
): boolean {
  if (isOverTarget) return true;
  return returnLineY === null
    ? towardTable(fingerY - startY, axis) > BLIND_WAY_PX
    : towardTable(fingerY - returnLineY, axis) > 0;
}
