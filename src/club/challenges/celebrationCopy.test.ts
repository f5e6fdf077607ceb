import { readClubChallenges } from '../clubChallengeRecord';
import { copyFor, litSeals } from './celebrationCopy';

test.each([
  [{ type: 'BONUS' }, 'Você carimbou os 5 dias. Este presente é para quem fez história.', null],
  [
    { type: 'BONUS', kind: 'EVENT', totalDays: 7 },
    'Você carimbou os 7 dias. Este presente é para quem fez história.',
    7,
  ],
  [{ kind: 'EVENT', dayIndex: 3, totalDays: 7 }, 'Selo 3 de 7 carimbado. Que venha o próximo!', 3],
  [{ kind: 'EVENT', dayIndex: 7, totalDays: 7 }, 'Selo 7 de 7 carimbado. Que semana!', 7],
  [{ kind: 'EVENT', totalDays: 7 }, 'Amanhã tem mais. Até lá!', 0],
  [{ kind: 'DAILY' }, 'Amanhã tem mais. Até lá!', null],
])('%j is told as "%s"', (fields, sub, seals) => {
  const [celebration] = readClubChallenges({ celebrations: [{ id: 1, ...fields }] }).celebrations;
  expect(copyFor(celebration).sub).toBe(sub);
  expect(litSeals(celebration)).toBe(seals);
});
