import { levelFromMatchStats, xpFromMatchStats, xpProgressInLevel } from './playerLevel';

test.each([
  [0, 0, 1, 0],
  [10, 4, 2, 100],
  [9, 3, 1, 975],
  [980, 0, 99, 0],
  [2003, 2, 99, 350],
  [-5, 2, 1, 50],
  [Number.NaN, Infinity, 1, 0],
])('%p matches with %p wins: level %i and %i points in it', (games, wins, level, now) => {
  expect(levelFromMatchStats(games, wins)).toBe(level);
  expect(xpProgressInLevel(xpFromMatchStats(games, wins))).toEqual({ now, pct: now / 1000 });
});
