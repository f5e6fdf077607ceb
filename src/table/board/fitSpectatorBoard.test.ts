import { randomBoard } from '../../../tests/helpers/randomBoard';
import { fitSpectatorBoard } from './fitSpectatorBoard';

/** Each side of a tile and each gap is a whole number of px, which a row of up to twelve adds up. */
const ROUNDING = 13;

test.each([
  ['between two seats', 304, 259],
  ['between four seats', 176, 259],
  ['on a tall screen', 356, 600],
  ['on a phone that lies', 400, 150],
])('a board of any length fits %s', (_, width, height) => {
  for (const length of [1, 2, 7, 13, 20, 24]) {
    for (const seed of [1, 2, 3]) {
      const fit = fitSpectatorBoard(randomBoard(length, seed), { width, height })!;
      expect(fit.placed).toHaveLength(length);
      expect(fit.width).toBeLessThanOrEqual(width + ROUNDING);
      expect(fit.height).toBeLessThanOrEqual(height + ROUNDING);
      expect(fit.sides.short).toBeLessThanOrEqual(33);
    }
  }
});

test('a few tiles are large, and many still use the room', () => {
  const shortSide = (length: number) =>
    fitSpectatorBoard(randomBoard(length, 1), { width: 304, height: 259 })!.sides.short;
  expect(shortSide(1)).toBe(33);
  expect(shortSide(13)).toBeGreaterThanOrEqual(20);
});

test('nothing is drawn without tiles, or where there is no room', () => {
  const board = randomBoard(3, 1);
  expect(fitSpectatorBoard([], { width: 300, height: 300 })).toBeNull();
  expect(fitSpectatorBoard(board, { width: 39, height: 300 })).toBeNull();
  expect(fitSpectatorBoard(board, { width: 40, height: 300 })).not.toBeNull();
});
