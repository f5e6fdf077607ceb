export interface Point {
  x: number;
  y: number;
}

export interface Rect extends Point {
  width: number;
  height: number;
}

export const rectCenter = ({ x, y, width, height }: Rect): Point => ({ x: x + width / 2, y: y + height / 2 });

export const centeredRect = ({ x, y }: Point, width: number, height: number): Rect => ({
  x: x - width / 2,
  y: y - height / 2,
  width,
  height,
});

/** A view that is gone or not laid out yet measures as nothing, as NaN or as an empty area. */
export const isUsableRect = (rect: Rect | null | undefined): rect is Rect =>
  !!rect &&
  [rect.x, rect.y, rect.width, rect.height].every(Number.isFinite) &&
  rect.width > 0 &&
  rect.height > 0;

export const rectsClose = (a: Rect, b: Rect, tolerance = 1): boolean =>
  (['x', 'y', 'width', 'height'] as const).every((side) => Math.abs(a[side] - b[side]) <= tolerance);

/** From the window into a view whose top left corner stands at `origin`. */
export const toLocalRect = (rect: Rect, origin: Point): Rect => ({
  ...rect,
  x: rect.x - origin.x,
  y: rect.y - origin.y,
});
