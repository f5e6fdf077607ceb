import { chatIsNearEnd } from './chatScroll';

test.each([
  ['a list that fits', 0, 500, 500, true],
  ['a list without a place yet', 0, 4000, 0, true],
  ['just near enough', 411, 1000, 500, true],
  ['just too far', 410, 1000, 500, false],
])('near the end: %s', (_, offset, content, viewport, isNear) =>
  expect(chatIsNearEnd(offset, content, viewport)).toBe(isNear),
);
