import {
  bestLeagueLine,
  monthRewardLine,
  nextLeagueLine,
  readLeagueStanding,
  readPointRules,
} from './leagueStanding';

const linesOf = (reply: unknown) => {
  const standing = readLeagueStanding(reply);
  return [nextLeagueLine(standing), bestLeagueLine(standing), monthRewardLine(standing)];
};

test.each([
  [
    {
      rank: 'GOLD',
      next_rank: 'PLATINUM',
      points_to_next: 250,
      highest_rank: 'DIAMOND',
      monthly_coin_reward: 1250,
    },
    ['Faltam 250 pts para Platina', 'Melhor liga: Diamante', 'Fechamento do mês: 1.250 moedas'],
  ],
  [
    { rank: 'GOLD', highest_rank: 'gold', next_rank: 'PLATINUM' },
    [null, null, 'Fechamento do mês: sem moedas'],
  ],
  [
    { rank: 'MASTER', next_rank: null, monthly_coins_enabled: false },
    [null, null, 'Premiação do mês pausada'],
  ],
  ['<html>', [null, null, 'Fechamento do mês: sem moedas']],
])('the lines about %j', (reply, lines) => {
  expect(linesOf(reply)).toEqual(lines);
});

test('a standing of odd fields is that of a beginner', () => {
  expect(
    readLeagueStanding({
      rank: 'LEGEND',
      display_rank: 'silver',
      points: '650',
      position: {},
      previous_rank_month: 3,
    }),
  ).toMatchObject({ rank: 'BRONZE', frameRank: 'SILVER', points: 0, position: null, previousRankMonth: '' });
});

test('rules without points or words are left out, and so are notes that say nothing', () => {
  const { rules, notes } = readPointRules({
    pointRules: [
      { id: 1, points: 10, label: 'Vitória em partida paga' },
      { id: 1, points: 5, label: 'por ganhar de zero', extra: true },
      { id: 2, label: 'nada' },
      { points: 3 },
      null,
    ],
    pointRulesNotice: { text: 'Só partidas pagas' },
    resetNote: 'Os pontos do mês voltam a zero no dia 1º.',
  });
  expect(rules.map(({ points, isExtra }) => [points, isExtra])).toEqual([
    [10, false],
    [5, true],
  ]);
  expect(notes).toEqual(['Os pontos do mês voltam a zero no dia 1º.']);
});
