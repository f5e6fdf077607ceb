import { readClubChallenges } from '../clubChallengeRecord';
import { heroTexts, restText, rewardNote, streakOrTeaser, todayKicker } from './challengeScreen';

const EVENT = { title: 'Passaporte da Praça', total: 7, completedCount: 3, days: [{ dayKey: '2027-01-18' }] };
const view = (fields: object) => readClubChallenges({ todayKey: '2027-01-18', ...fields });

test('the banner is the passport’s while it runs, comes, or nothing else is on', () => {
  const title = (fields: object) => heroTexts(view({ event: EVENT, ...fields })).title;
  expect(title({ today: { kind: 'EVENT' } })).toBe('Passaporte da Praça');
  expect(title({})).toBe('Passaporte da Praça');
  expect(title({ today: { kind: 'DAILY' } })).toBe('Seu Desafio do Dia');
  expect(title({ event: { ...EVENT, phase: 'SCHEDULED' }, today: { kind: 'DAILY' } })).toBe(
    'Passaporte da Praça',
  );
  expect(title({ event: null })).toBe('Seu Desafio do Dia');
});

test.each([
  [{ daily: { streak: 3 } }, 'streak'],
  [{ daily: { startsOn: '2027-01-18' } }, 'streak'],
  [{ daily: { startsOn: '2027-01-25', rewardCoins: 15 }, event: EVENT }, 'teaser'],
  [{ daily: { startsOn: '2027-01-25', rewardCoins: 0 }, event: EVENT }, null],
  [{ daily: { startsOn: '2027-01-25', rewardCoins: 15 } }, null],
  [{}, null],
])('%j shows: %s', (fields, part) => expect(streakOrTeaser(view(fields))).toBe(part));

test.each([
  [
    'IN_PROGRESS',
    { owned: true, duplicateCoins: 30 },
    'Você já tem este item: ao concluir, ganha +30 moedas.',
  ],
  [
    'COMPLETED',
    { outcome: 'ALREADY_OWNED', grantedCoins: 30 },
    'Você já tinha este item e ganhou +30 moedas.',
  ],
  ['COMPLETED', { outcome: 'ALREADY_OWNED' }, 'Você já tinha este item.'],
  ['REWARD_PENDING', {}, 'Prêmio sendo entregue…'],
  ['COMPLETED', { outcome: 'GRANTED' }, null],
])('a reward in "%s" with %j says "%s"', (state, reward, note) => {
  const { today } = view({ today: { state, reward: { kind: 'COSMETIC', ...reward } } });
  expect(rewardNote(today!)).toBe(note);
});

test('a day that the event does not list has no number', () => {
  expect(todayKicker(view({ event: EVENT, today: { kind: 'EVENT' } }))).toBe('DESAFIO DO DIA 1 DE 7');
  expect(todayKicker(view({ event: EVENT, today: { kind: 'EVENT' }, todayKey: '2027-02-01' }))).toBe(
    'MISSÃO DE HOJE',
  );
  expect(restText(view({ event: { ...EVENT, phase: 'SCHEDULED' } }))).toBe(
    'O Passaporte começa em 18 jan. Prepare-se!',
  );
  expect(restText(view({ event: EVENT }))).toBe('Volte amanhã para um novo desafio.');
});
