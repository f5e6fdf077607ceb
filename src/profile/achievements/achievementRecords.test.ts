import { mapAchievementRow, pickProfileAchievements } from './achievementRecords';
import { readAchievements } from './readAchievements';

const read = (...achievements: object[]) =>
  readAchievements({ achievements: achievements.map((sent) => ({ key: 'a', title: 'A', ...sent })) })
    .achievements;
const row = (sent: object, isDistributing?: boolean) => mapAchievementRow(read(sent)[0]!, isDistributing);

test.each([
  [
    'credited, although paused',
    { unlocked: true, coins: 30, creditedCoins: 30 },
    false,
    '30 moedas creditadas',
  ],
  [
    'credited without an offer',
    { unlocked: true, coins: 0, creditedCoins: 20 },
    true,
    '20 moedas creditadas',
  ],
  ['paused for all', { unlocked: true, coins: 30 }, false, 'Moedas pausadas'],
  ['paused by itself', { unlocked: true, coins: 30, rewardEnabled: false }, true, 'Moedas pausadas'],
  ['on its way', { unlocked: true, coins: 30, creditedCoins: null }, true, '30 moedas'],
  ['offered, although paused', { coins: 1500 }, false, '1.500 moedas'],
  ['none', { unlocked: true, coins: 0 }, false, undefined],
])('a reward that is %s', (_, sent, isDistributing, rewardLabel) => {
  expect(row(sent, isDistributing).rewardLabel).toBe(rewardLabel);
});

test.each([
  [{ target: 10, progress: 3, progressNoun: 'batidas' }, '3 de 10 batidas'],
  [{ target: 10, progress: 3, progressNoun: '' }, '3/10'],
  [{ target: 10 }, '0/10'],
  [{ target: 1 }, undefined],
  [{ target: 10, progress: 10, unlocked: true }, undefined],
])('the progress of %j reads %s', (sent, label) => {
  expect(row(sent).progressLabel).toBe(label);
  expect(row(sent).progress?.max).toBe(label && 10);
});

test('a checklist is ticked off by the exact ids', () => {
  const { checklist } = row({ key: 'club_batida_trio', completedItems: ['CARROCA', 'lelo', 7] });
  expect(checklist?.filter(({ done }) => done).map(({ label }) => label)).toEqual(['Carroça']);
});

test('an earned achievement never counts as closed', () => {
  expect(row({ dimmed: true }).dimmed).toBe(true);
  expect(row({ dimmed: true, unlocked: true }).dimmed).toBe(false);
});

test('the profile shows the first four of its own order', () => {
  const sent = ['tournament_champ', 'wins_100', 'first_win', 'streak_5', 'ten_wins', 'fifty_games'];
  const records = read(...sent.map((key) => ({ key })), {
    key: 'first_win',
    title: 'De novo',
    unlocked: true,
  });
  expect(pickProfileAchievements(records, 5).map(({ key, title }) => `${key} ${title}`)).toEqual([
    'first_win De novo',
    'first_win A',
    'ten_wins A',
    'streak_5 A',
    'fifty_games A',
  ]);
  expect(pickProfileAchievements(records)).toHaveLength(4);
});

test('the small cells of the profile leave out against whom', () => {
  const records = read({ key: 'first_win', description: 'Vença uma partida contra outros jogadores' });
  expect(pickProfileAchievements(records)).toMatchObject([{ desc: 'Vença uma partida' }]);
});

test.each([
  null,
  'oops',
  { achievements: {}, stats: 7, dailyReward: null, currentHonors: [null, { place: '1' }], podiumHistory: 3 },
  {
    achievements: [null, 4, { key: 'a' }, { title: 'B' }],
    pendingCelebrations: [{ key: ' ', title: 'C' }, 1],
  },
])('nothing can be read in %j, and nothing breaks', (reply) => {
  expect(readAchievements(reply)).toEqual(readAchievements({}));
});

test('names of the language itself are no achievements', () => {
  const strange = row({ key: 'constructor', category: 'toString', coins: 'x', completedItems: 3 });
  expect(strange).toMatchObject({ rewardState: 'none', checklist: undefined, categoryLabel: undefined });
});
