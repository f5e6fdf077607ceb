import { podiumPlaces, podiumSteps, readLeaderboard, readPodium } from './leaderboard';

const ranked = (...positions: number[]) => ({
  leaderboard: positions.map((position, index) => ({ position, name: 'ABCD'[index] })),
});

const placed = (steps: { row?: { name: string }; place: number }[]) =>
  steps.map(({ row, place }) => `${place}${row?.name ?? '-'}`).join(' ');

test.each([
  [[1, 2, 3], '2B 1A 3C', '2B 1A 3C'],
  [[1, 1, 3], '2B 1A 3C', '2- 1B 3C'],
  [[1, 2], '1A 2B', '2B 1A 3-'],
  [[1], '1A', '2- 1A 3-'],
  [[1, 2, 2, 3], '2B 1A 3C', '2C 1A 3-'],
  [[], '', '2- 1- 3-'],
])('players at %j stand on the podium as "%s", in the lobby as "%s"', (positions, steps, places) => {
  expect(placed(podiumSteps(readLeaderboard(ranked(...positions)).rows))).toBe(steps);
  expect(placed(podiumPlaces(readPodium(ranked(...positions))))).toBe(places);
});

test('odd entries are left out, and odd fields have their defaults', () => {
  const { rows, prizes, howToEarn } = readLeaderboard({
    leaderboard: [null, 'x', { userId: 7, name: {}, points: '9', is_verified_creator: 'yes', avatar: 4 }],
    prizes: [{ coins: 5 }, 3],
    pointRules: {},
  });
  expect(rows).toEqual([
    {
      userId: '',
      position: 1,
      name: 'Jogador',
      avatar: null,
      rank: '',
      frameRank: '',
      points: 0,
      isVerified: false,
    },
  ]);
  expect(prizes.map(({ place, coins }) => [place, coins])).toEqual([
    [1, 0],
    [2, 0],
    [3, 0],
  ]);
  expect(howToEarn).toEqual({ rules: [], notes: [] });
  expect(readLeaderboard(null).rows).toEqual([]);
});
