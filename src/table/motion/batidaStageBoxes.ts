/** A place on the canvas of the documents, or on the stage. */
export interface CanvasRect {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The side of the square on which the documents are drawn. */
const CANVAS = 768;

const V1_TEXT_SAFE: CanvasRect = { x: 190, y: 465, width: 388, height: 105 };
export const V2_SCORE: CanvasRect = { x: 291, y: 652, width: 186, height: 48 };
export const V2_SCORE_WIDE: CanvasRect = { x: 252, y: 652, width: 264, height: 48 };
export const V2_WINNER: CanvasRect = { x: 110, y: 713, width: 548, height: 30 };
export const V2_WIDE_SCORE_READY_FRAME = 42;

const LARGE_FONT_SCALE = 1.15;
const LONG_NAME = 18;

export function scaleRect({ x, y, width, height }: CanvasRect, side: number): CanvasRect {
  const scale = side / CANVAS;
  return { x: x * scale, y: y * scale, width: width * scale, height: height * scale };
}

/** 0 where there is no room. */
export function stageSide(width: number, height: number, fontScale = 1): number {
  const room = Math.min(Math.max(0, width - 16), 500, Math.max(0, height - 72));
  const side = fontScale > LARGE_FONT_SCALE ? room / Math.min(fontScale, 1.8) : room;
  return side > 0 ? Math.max(96, Math.floor(side)) : 0;
}

/** Grows downwards for long names and large fonts, but stays on the stage. */
export function v1TextBox(side: number, fontScale: number, nameLength: number): CanvasRect {
  const box = scaleRect(V1_TEXT_SAFE, side);
  const growth =
    (nameLength > LONG_NAME ? 0.04 * side : 0) + (fontScale > LARGE_FONT_SCALE ? 0.03 * side : 0);
  const height = Math.min(box.height + growth, Math.max(box.height, side - box.y - 8));
  return { ...box, height };
}

export function v2ScoreFontSize(boxWidth: number, side: number, text: string, fontScale = 1): number {
  const room = Math.max(1, boxWidth - Math.max(4, 0.012 * side));
  const largest = 0.046 * side * Math.min(1.7, Math.max(1, fontScale));
  const size = Math.min(largest, room / (0.85 * Math.max(1, text.length)));
  return Math.max(1, Math.floor(size * 100) / 100);
}
