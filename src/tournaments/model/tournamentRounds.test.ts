import { ffaPlannedRounds, inferTotalRounds, tournamentRoundLabel } from './tournamentRounds';

test.each([
  [1, 0],
  [2, 1],
  [4, 1],
  [5, 2],
  [7.9, 2],
  [16, 2],
  [17, 3],
  [64, 3],
  [65, 4],
  [Infinity, 0],
])('%d players at tables of four play %d rounds', (players, rounds) => {
  expect(ffaPlannedRounds(players)).toBe(rounds);
});

test('a knockout has the rounds that its size needs, or those that the server names', () => {
  expect([1, 2, 3, 5, 8, 9, 64].map((size) => inferTotalRounds(size))).toEqual([1, 1, 2, 3, 3, 4, 6]);
  expect(inferTotalRounds(5, 4)).toBe(4);
});

test.each<[string, ...Parameters<typeof tournamentRoundLabel>]>([
  ['Final', 3, 3],
  ['Semifinal', 2, 3],
  ['Quartas de final', 1, 3],
  ['Oitavas de final', 1, 4],
  ['Rodada 1', 1, 5],
  ['Oitavas de final', 1, 5, 16],
  ['Rodada 4', 4, 3, 8],
  ['Rodada', 0, 3],
  ['Rodada 2', 2, 0],
  ['Rodada 2', 2, 3, 64, 'FFA_4P'],
  ['Final', 3, 3, 64, 'FFA_4P'],
])('%s is round %d of %d', (label, ...round) => {
  expect(tournamentRoundLabel(...round)).toBe(label);
});
