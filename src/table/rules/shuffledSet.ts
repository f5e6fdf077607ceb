/*
 * Builds the double-six set and shuffles it in place with the random source passed in.
 */
import type { Tile } from './types';

/** All 28 tiles, as after a good stir. */
export function shuffledSet(random: () => number): Tile[] {
  const tiles: Tile[] = [];
  for (let high = 0; high <= 6; high += 1) for (let low = 0; low <= high; low += 1) tiles.push([high, low]);
  for (let last = tiles.length - 1; last > 0; last -= 1) {
    // random() must stay below 1: with last at 27, a 1 would pick index 28, past the end.
    const other = Math.floor(random() * (last + 1));
    [tiles[last], tiles[other]] = [tiles[other], tiles[last]];
  }
  return tiles;
}
