import type { RoundPhase } from '../motion/roundPacing';
import type { RoundBanner } from '../rules/resultTypes';
import { isBoardTileWinHighlight } from './isBoardTileWinHighlight';

const lit = (banner: Partial<RoundBanner> | null, phase: RoundPhase | null = 'batida-impact') =>
  [0, 1, 2, 3, 4].filter((index) => isBoardTileWinHighlight(banner as RoundBanner | null, phase, index, 5));

test('one tile is lit, as long as the result of a won round is shown', () => {
  expect(lit({})).toEqual([4]);
  expect(lit({}, 'batida-badge')).toEqual([4]);
  expect(lit({}, null)).toEqual([]);
  expect(lit({ blocked: true })).toEqual([]);
  expect(lit(null)).toEqual([]);
});
