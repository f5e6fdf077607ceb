import {
  historyPageOf,
  isCredit,
  readTransactions,
  relativeWhen,
  txStatusPill,
  walletTransactionTitle,
} from './walletHistory';

const read = (entry: object) => readTransactions({ transactions: [entry] })[0];

test.each([
  [{ type: 'DEPOSIT', status: 'CANCELLED', pixExpired: true }, 'Pix expirado'],
  [{ type: 'WITHDRAWAL', status: 'CANCELLED', pixExpired: true }, 'Cancelado'],
  [{ type: 'BONUS', status: 'COMPLETED' }, 'Recebido'],
  [{ type: 'BET', status: 'SOMETHING' }, 'Processando'],
  [{ type: 'BET', status: 'constructor' }, 'Processando'],
])('%j wears "%s"', (entry, label) => {
  expect(txStatusPill(read(entry)).label).toBe(label);
});

test.each([
  [{ type: 'DEPOSIT', description: 'x' }, 'Depósito via Pix'],
  [{ type: 'BONUS', description: 'Bônus de boas-vindas' }, 'Bônus de boas-vindas'],
  [{ type: 'BONUS' }, 'Bônus promocional'],
  [{ type: 'GIFT' }, 'GIFT'],
])('%j is called "%s"', (entry, title) => {
  expect(walletTransactionTitle(read(entry))).toBe(title);
});

test('what left the balance is told by the type, or by the sign', () => {
  const credits = [
    { type: 'WITHDRAWAL', amount: 5 },
    { type: 'FEE', amount: 1 },
    { type: 'BET', amount: '-5.00' },
    { type: 'REFUND', amount: '12' },
  ].map((entry) => isCredit(read(entry)));
  expect(credits).toEqual([false, false, false, true]);
});

test('days are counted from midnight to midnight', () => {
  const now = new Date(2027, 0, 13, 0, 5).getTime();
  const when = (...time: [number, number, number, number]) =>
    relativeWhen(new Date(2027, ...time).getTime(), now);
  expect([when(0, 13, 0, 1), when(0, 12, 23, 59), when(0, 11, 9, 0), when(0, 14, 8, 0)]).toEqual([
    'Hoje, 00:01',
    'Ontem, 23:59',
    '11/01, 09:00',
    '14/01, 08:00',
  ]);
});

test('six to a page, and a page that is gone gives way to the last', () => {
  const day = (date: number) => new Date(2027, 0, date, 12).toISOString();
  const entries = Array.from({ length: 7 }, (_, id) => ({ id, created_at: day(id < 3 ? 1 : 2) }));
  const transactions = readTransactions({ transactions: entries });
  const pageOf = (...choice: [string | null, number]) => {
    const { rows, page, pages } = historyPageOf(transactions, ...choice);
    return [rows.length, page, pages];
  };
  expect(pageOf(null, 0)).toEqual([6, 0, 2]);
  expect(pageOf(null, 9)).toEqual([1, 1, 2]);
  expect(pageOf('2027-01-01', 1)).toEqual([3, 0, 1]);
  expect(pageOf('2027-01-05', 0)).toEqual([0, 0, 1]);
});
