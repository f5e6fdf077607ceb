import { rectCenter, type Point, type Rect } from '../board/rects';

const clamp = (value: number, min: number, max: number) => Math.min(max, Math.max(min, value));

/** The middle of the side of a seat that faces the board. Seats count on from the viewer's own, to the right. */
export function seatAnchorPointFromRect(rect: Rect, seat: number, mySeat: number): Point {
  const { x, y } = rectCenter(rect);
  switch ((seat - mySeat + 4) % 4) {
    case 0:
      return { x, y: rect.y };
    case 1:
      return { x: rect.x, y };
    case 2:
      return { x, y: rect.y + rect.height };
    default:
      return { x: rect.x + rect.width, y };
  }
}

export function tileFlightDuration(from: Rect, to: Rect): number {
  const start = rectCenter(from);
  const end = rectCenter(to);
  return Math.round(clamp(200 + 0.16 * Math.hypot(end.x - start.x, end.y - start.y), 220, 300));
}

/** How high a flight rises above the straight way, in px. */
export const tileFlightLift = (from: Rect, to: Rect): number =>
  clamp(0.06 * Math.abs(rectCenter(to).y - rectCenter(from).y), 12, 28);

export const easeOutCubic = (progress: number): number => 1 - (1 - clamp(progress, 0, 1)) ** 3;

/** `progress` is eased already. */
export function flightCenterAt(from: Rect, to: Rect, progress: number, lift: number): Point {
  const share = clamp(progress, 0, 1);
  const start = rectCenter(from);
  const end = rectCenter(to);
  const rise = lift * 2 * Math.min(share, 1 - share);
  return { x: start.x + (end.x - start.x) * share, y: start.y + (end.y - start.y) * share - rise };
}

/** Makes an upright picture cover `to` once it is turned. */
export function flightScaleFor(baseW: number, baseH: number, to: Rect, rotationDeg: number): Point {
  if (baseW <= 0 || baseH <= 0) return { x: 1, y: 1 };
  const isLying = Math.round(rotationDeg / 90) % 2 !== 0;
  return isLying
    ? { x: to.height / baseW, y: to.width / baseH }
    : { x: to.width / baseW, y: to.height / baseH };
}

/** What is left of a slide's offset: one that is interrupted goes on from where its tile is drawn. */
export const flipRemainingFactor = (elapsedMs: number, durationMs: number): number =>
  durationMs <= 0 ? 0 : 1 - easeOutCubic(elapsedMs / durationMs);
