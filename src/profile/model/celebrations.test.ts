import { celebrationCopy } from './celebrations';

const unlocked = (...coins: number[]) =>
  coins.map((amount, index) => ({ key: `k${index}`, title: `T${index}`, coins: amount }));

test('one achievement without coins says so', () => {
  expect(celebrationCopy(unlocked(0))).toMatchObject({
    heading: 'Conquista desbloqueada!',
    lines: [{ title: 'T0', reward: 'Sem moedas do clube nesta conquista' }],
    overflow: null,
  });
});

test.each([
  [[5, 10], 2, null],
  [[5, 5, 5, 5, 20], 4, 'e mais 1 conquistas (+20 Moedas do Clube)'],
  [[5, 5, 5, 5, 0, -5], 4, 'e mais 2 conquistas'],
])('of achievements with %j coins it lists %i and sums up the rest', (coins, count, overflow) => {
  const copy = celebrationCopy(unlocked(...coins));
  expect(copy.heading).toBe('Conquistas desbloqueadas!');
  expect(copy.lines).toHaveLength(count);
  expect(copy.overflow).toBe(overflow);
});
