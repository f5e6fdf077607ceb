import { readClubChallenges, type ChallengeGoal } from '../clubChallengeRecord';
import { dayLabel, eventRangeLabel, formatCountdown, weekdayLetter } from './challengeDays';
import { bestGoal, canEquip, celebrationAllowed } from './challengeRules';
import { goalAction, lobbyHeadline, rewardHeadline } from './challengeTexts';

const NOW = Date.parse('2027-03-05T12:00:00Z');
const MINUTE = 60_000;

test.each([
  [-5, '1min'],
  [0.5, '1min'],
  [61, '1h 01min'],
  [24 * 60 - 1 / 60, '23h 59min'],
  [24 * 60, '1 dia'],
  [72 * 60, '3 dias'],
])('%d minutes ahead reads "%s"', (minutes, text) => {
  expect(formatCountdown(new Date(NOW + minutes * MINUTE).toISOString(), NOW)).toBe(text);
});

const event = (...dayKeys: string[]) =>
  readClubChallenges({ event: { phase: 'SCHEDULED', total: 7, days: dayKeys.map((dayKey) => ({ dayKey })) } })
    .event!;

test('days are those of the calendar, whatever the zone of the device', () => {
  expect([weekdayLetter('2025-03-09'), weekdayLetter('2025-03-05')]).toEqual(['D', 'Q']);
  expect(dayLabel('2025-03-05')).toBe('5 mar');
  expect(eventRangeLabel(event('2025-02-27', '2025-03-05'))).toBe('27 → 5 MAR');
  expect(eventRangeLabel(event())).toBe('');
});

const goal = (current: number, target: number, kind = 'WINS'): ChallengeGoal => ({
  kind,
  current,
  target,
  label: 'partidas de torneio',
  alternate: false,
});

test('goals are said as something to do, and the farthest one counts', () => {
  expect(goalAction(goal(0, 1))).toBe('Vencer 1 partida');
  expect(goalAction(goal(0, 2, 'TOURNAMENT_GAMES'))).toBe('Jogar 2 partidas de torneio');
  const goals = [goal(2, 4), goal(1, 2)];
  expect(bestGoal(goals)).toBe(goals[0]);
  expect(bestGoal([])).toBeNull();
});

const celebration = (reward: object) =>
  readClubChallenges({ celebrations: [{ id: 1, reward }] }).celebrations[0];

test.each([
  [{ kind: 'COINS', coins: 15 }, '+15 Moedas do Clube', false],
  [{ outcome: 'GRANTED' }, 'Avatar raro desbloqueado!', true],
  [
    { item: { id: 'a', category: 'WIN_ANIMATION', rarity: 'LEGENDARY' } },
    'Animação de batida lendária desbloqueada!',
    false,
  ],
  [{ outcome: 'ALREADY_OWNED', grantedCoins: 30 }, 'Você já tinha este item · +30\u00a0moedas', false],
  [{ outcome: 'ALREADY_OWNED' }, 'Você já tinha este item', false],
  [{ item: { id: 'a', category: 'NEW', rarity: 'NEW' } }, 'Cosmético desbloqueado!', false],
  [{ item: null, label: 'Presente' }, 'Presente desbloqueado!', false],
])('%j is celebrated as "%s"', (fields, headline, equips) => {
  const item = { id: 'a', category: 'AVATAR', rarity: 'RARE' };
  const won = celebration({ kind: 'COSMETIC', item, ...fields });
  expect(rewardHeadline(won.reward)).toBe(headline);
  expect(canEquip(won)).toBe(equips);
});

test.each([
  [
    { today: { kind: 'EVENT', title: 'Mesa cheia' }, todayKey: '2025-03-05' },
    'Passaporte · dia 1 de 7',
    'Mesa cheia',
  ],
  [{ today: { kind: 'EVENT', title: 'Mesa cheia' } }, 'Passaporte · dia ? de 7', 'Mesa cheia'],
  [{}, 'Passaporte', 'Começa 5 mar'],
  [{ event: null, today: { title: 'Vencer 3' } }, 'Desafio do Dia', 'Vencer 3'],
  [{ event: null }, 'Desafios do Clube', 'Volte amanhã'],
])('%j heads the card with "%s"', (view, kicker, title) => {
  const passport = { phase: 'SCHEDULED', total: 7, days: [{ dayKey: '2025-03-05' }] };
  expect(lobbyHeadline(readClubChallenges({ event: passport, ...view }))).toMatchObject({ kicker, title });
});

test('nothing is celebrated over a table, a search or another celebration', () => {
  const calm = {
    routeName: 'Main',
    queueStatus: 'idle',
    matchReadyBlocks: false,
    achievementPending: 0,
  } as const;
  expect(celebrationAllowed(calm)).toBe(true);
  const busy = [
    { routeName: 'Game' },
    { routeName: null },
    { queueStatus: 'queuing' },
    { matchReadyBlocks: true },
    { achievementPending: 1 },
  ] as const;
  expect(busy.map((moment) => celebrationAllowed({ ...calm, ...moment }))).toEqual(busy.map(() => false));
});
