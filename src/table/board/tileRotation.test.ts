import type { Tile } from '../rules/types';
import { dominoImageRotationDeg, shortestRotationTarget } from './tileRotation';

test.each<[Tile, boolean, number]>([
  [[2, 5], true, -90],
  [[5, 2], true, 90],
  [[2, 5], false, 0],
  [[5, 2], false, 180],
  [[4, 0], false, 0],
  [[0, 4], false, 180],
  [[0, 4], true, 90],
  [[3, 3], false, 0],
  [[0, 0], true, -90],
])('%j, lying %s, turns its picture by %i degrees', (tile, horizontal, degrees) => {
  expect(dominoImageRotationDeg(tile, horizontal)).toBe(degrees);
});

test.each([
  [0, 270, -90],
  [90, -90, 270],
  [-90, 90, 90],
  [350, 10, 370],
])('from %i to %i the short way ends at %i', (from, to, target) => {
  expect(shortestRotationTarget(from, to)).toBe(target);
});
