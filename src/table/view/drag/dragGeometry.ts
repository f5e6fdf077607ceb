import type { Point, Rect } from '../../board/rects';
import type { TileBox } from '../../tiles/tableTileSizes';

/** The way from a hand to the table. Only the second hand of a duo player lies above it. */
export type DragAxis = 'up' | 'down';

const DRAG_START_PX = 6;
/** The share of the ghost that hangs above the finger, which would hide it otherwise. */
const ABOVE_FINGER = { up: 0.7, down: -0.15 };
const MAX_ROOT_OFFSET = 160;

export const towardTable = (dy: number, axis: DragAxis): number => (axis === 'up' ? -dy : dy);

/** Sideways swipes are left to the hand, which may scroll. */
export const isTileDragGesture = ({ x: dx, y: dy }: Point, axis: DragAxis): boolean =>
  towardTable(dy, axis) > DRAG_START_PX && Math.abs(dy) >= Math.abs(dx);

/** Where the dragged tile is drawn. */
export const dragGhostRect = (finger: Point, { short, long }: TileBox, axis: DragAxis): Rect => ({
  x: finger.x - short / 2,
  y: finger.y - long * ABOVE_FINGER[axis],
  width: short,
  height: long,
});

/**
 * Touches count from the app's root view, rectangles from the window; the system's bars may stand between the
 * two. Anything larger is a view that was not there to be measured.
 */
export function pageToWindowDeltaFromView(page: Point, window: Point): Point {
  const delta = { x: page.x - window.x, y: page.y - window.y };
  const isPlausible = [delta.x, delta.y].every((way) => Math.abs(way) <= MAX_ROOT_OFFSET);
  return isPlausible ? delta : { x: 0, y: 0 };
}
