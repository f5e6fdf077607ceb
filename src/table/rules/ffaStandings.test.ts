import { ffaResultRows, ffaSeatScoreText, resolveFfaMatchWin } from './ffaStandings';
import { normalizePlayer } from './normalizePlayer';

const players = ['ana', 'rui', 'bia'].map((userId, seat) =>
  normalizePlayer({ userId }, seat, undefined, true),
);
const matchScores = { 1: 3, 2: 5, 3: 5 };
const rowsOf = (result: Parameters<typeof ffaResultRows>[0]) =>
  ffaResultRows(result, players, (userId) => userId.toUpperCase(), 'rui');

test.each([
  [2.7, false, '2/6'],
  [-1, false, '0/6'],
  [NaN, false, '0/6'],
  [4, true, 'Saiu'],
])('%p points, left: %p, show as %s', (score, left, text) => {
  expect(ffaSeatScoreText(score, 6, left)).toBe(text);
});

test('the winner stands first, then points and seats decide', () => {
  expect(rowsOf({ matchScores }).map(({ label }) => label)).toEqual(['Você', 'BIA', 'ANA']);
  expect(rowsOf({ matchScores, matchWinnerId: 'ana', players: [] })[0]).toEqual({
    userId: 'ana',
    label: 'ANA',
    score: 3,
    winner: true,
    left: false,
    seat: 0,
  });
});

test('the players of the result come before those of the table', () => {
  const rows = rowsOf({ matchScores, players: [{ userId: 'leo', team: 2, forfeited: true }] });
  expect(rows).toMatchObject([{ userId: 'leo', seat: 1, score: 5, left: true }]);
});

test.each([
  [{ matchWinnerId: 'ana', winnerId: 'rui' }, 'ana', true],
  [{ winnerId: 'rui' }, 'ana', false],
  [{ winnerId: 'rui' }, '', false],
  [{}, 'ana', null],
])('%o for %p: won %p', (result, viewer, won) => {
  expect(resolveFfaMatchWin(result, viewer)).toBe(won);
});
