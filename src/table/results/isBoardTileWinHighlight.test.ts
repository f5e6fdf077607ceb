import type { RoundPhase } from '../motion/roundPacing';
import type { RoundBanner } from '../rules/resultTypes';
import { isBoardTileWinHighlight } from './isBoardTileWinHighlight';

const lit = (banner: Partial<RoundBanner> | null, phase: RoundPhase | null = 'batida-impact') =>
  [0, 1, 2, 3, 4].filter((index) => isBoardTileWinHighlight(banner as RoundBanner | null, phase, index, 5));

test('one tile is lit, for the first moment of a won round', () => {
  expect(lit({ winningBoardIndex: 3 })).toEqual([3]);
  expect(lit({ winningBoardIndex: null })).toEqual([4]);
  expect(lit({ winningBoardIndex: 3 }, 'batida-badge')).toEqual([]);
  expect(lit({ winningBoardIndex: null, blocked: true })).toEqual([]);
  expect(lit(null)).toEqual([]);
});
