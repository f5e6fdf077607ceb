import type { Tile } from '../rules/types';

/** The pictures stand upright with the smaller count on top, but with a blank half always below. */
const countOnTop = ([a, b]: Tile): number => Math.min(a, b) || Math.max(a, b);

/** Clockwise; shows the first count on the left of a lying tile and at the top of a standing one. */
export function dominoImageRotationDeg(tile: Tile, horizontal: boolean): number {
  if (tile[0] === countOnTop(tile)) return horizontal ? -90 : 0;
  return horizontal ? 90 : 180;
}

/** The angle that shows `to` and is at most half a turn away. */
export function shortestRotationTarget(from: number, to: number): number {
  const turn = (((to - from) % 360) + 360) % 360;
  return from + (turn > 180 ? turn - 360 : turn);
}
