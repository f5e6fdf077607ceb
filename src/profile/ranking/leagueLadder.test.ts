import { leagueProgress, leagueProgressLine, readLeagueSummary } from './leagueLadder';

const TOP = 'Você está na liga máxima deste mês.';
const GOLD = { rank: 'GOLD', points: 650, next_rank: 'PLATINUM', points_to_next: 250 };
const LEVEL = [
  { rank: 'BRONZE', min: 0 },
  { rank: 'GOLD', min: 100 },
  { rank: 'PLATINUM', min: 100 },
];

test.each([
  ['half the way', GOLD, 0.5, 'Faltam 250 pontos para Platina'],
  ['one point to go', { ...GOLD, points_to_next: 1 }, 0.5, 'Falta 1 ponto para Platina'],
  ['points below the league', { ...GOLD, points: 10 }, 0, 'Faltam 250 pontos para Platina'],
  ['points above the next league', { ...GOLD, points: 2000 }, 1, 'Faltam 250 pontos para Platina'],
  ['a next league that is on no step', { ...GOLD, next_rank: 'LEGEND' }, 1, TOP],
  ['a next league without its distance', { ...GOLD, points_to_next: null }, 0.5, TOP],
  [
    'a league that is on no step',
    { ...GOLD, rank: 'gold', points: 450 },
    0.5,
    'Faltam 250 pontos para Platina',
  ],
  [
    'two steps that begin together',
    { ...GOLD, points: 101, ladder: LEVEL },
    1,
    'Faltam 250 pontos para Platina',
  ],
  ['the highest league', { rank: 'MASTER', points: 4260, next_rank: null }, 1, TOP],
])('%s', (_case, reply, progress, line) => {
  const summary = readLeagueSummary(reply);
  expect(leagueProgress(summary)).toBe(progress);
  expect(leagueProgressLine(summary)).toBe(line);
});

test('steps without a beginning are left out, and without any the known ladder stands', () => {
  const ladder = (value: unknown) => readLeagueSummary({ ladder: value }).ladder;
  expect(ladder([...LEVEL, { rank: 'MASTER' }, null])).toHaveLength(3);
  for (const none of [[], [{}], {}, undefined]) expect(ladder(none)).toHaveLength(6);
});
