import { isTileDragGesture, pageToWindowDeltaFromView, type DragAxis } from './dragGeometry';

test.each<[number, number, DragAxis, boolean]>([
  [0, -7, 'up', true],
  [0, -6, 'up', false],
  [8, -7, 'up', false],
  [0, 7, 'up', false],
  [0, 7, 'down', true],
])('a way of %i, %i to a table that lies %s drags the tile: %s', (x, y, axis, isDrag) => {
  expect(isTileDragGesture({ x, y }, axis)).toBe(isDrag);
});

test.each([
  [
    { x: 10, y: 524 },
    { x: 0, y: 24 },
  ],
  [
    { x: 10, y: 661 },
    { x: 0, y: 0 },
  ],
  [
    { x: 10, y: NaN },
    { x: 0, y: 0 },
  ],
])('a view at %j of the root and at 10, 500 of the window shifts touches by %j', (page, delta) => {
  expect(pageToWindowDeltaFromView(page, { x: 10, y: 500 })).toEqual(delta);
});
