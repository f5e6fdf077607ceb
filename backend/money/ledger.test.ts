import { systemClock } from '../clock';
import { Ledger } from './ledger';

const deposit = { playerId: 'ana', purse: 'real', cents: 1050, kind: 'demoCredit' } as const;

test('books a repeated movement once, and keeps players and purses apart', () => {
  const ledger = new Ledger(systemClock);
  const first = ledger.book(deposit, 'key');

  expect(ledger.book(deposit, 'key')).toBe(first);
  ledger.book({ ...deposit, playerId: 'davi', cents: 300 }, 'key');
  ledger.book({ ...deposit, purse: 'bonus', cents: 200 }, 'another');
  ledger.book({ ...deposit, cents: -1000, kind: 'stake' }, 'fee');

  expect(ledger.balanceCents('ana', 'real')).toBe(50);
  expect(ledger.balanceCents('ana', 'bonus')).toBe(200);
  expect(ledger.balanceCents('davi', 'real')).toBe(300);
});

test.each([10.5, NaN, -1051])('refuses %p cents and moves nothing', (cents) => {
  const ledger = new Ledger(systemClock);
  ledger.book(deposit, 'key');
  expect(() => ledger.book({ ...deposit, cents }, 'wrong')).toThrow(RangeError);
  expect(ledger.balanceCents('ana', 'real')).toBe(1050);
});
