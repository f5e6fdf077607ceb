import { duoAutoPassMessage, duoTurnMessage } from './duoHands';
import { normalizePlayer } from './normalizePlayer';

const players = ['ana', 'rui', 'ana', 'rui'].map((userId, index) => normalizePlayer({ userId }, index));

test('names the hand on turn', () => {
  expect(duoTurnMessage(players, 2, 'ana')).toBe('Sua vez — Mão 2');
  expect(duoTurnMessage(players, 1, 'ana')).toBe('Adversário — Mão 1');
  expect(duoTurnMessage(players, -1, 'ana')).toBe('');
});

test('names the hand that was passed', () => {
  expect(duoAutoPassMessage({ userId: 'ana', handSlot: 2 }, 'ana')).toBe(
    'Sua Mão 2 não tinha jogada e passou',
  );
  expect(duoAutoPassMessage({ userId: 'rui', seat: 3 }, 'ana')).toBe('Adversário — Mão 2 passou');
});
