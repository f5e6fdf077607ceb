import { celebrationModalContent } from './celebrations';

const unlocked = (...coins: number[]) =>
  coins.map((amount, index) => ({ key: `k${index}`, title: `T${index}`, coins: amount }));

test('one achievement without coins says so', () => {
  expect(celebrationModalContent(unlocked(0))).toMatchObject({
    heading: 'Conquista desbloqueada!',
    visibleLines: [{ title: 'T0', reward: 'Sem moedas do clube nesta conquista' }],
    overflowSummary: null,
  });
});

test.each([
  [[5, 10], 2, null],
  [[5, 5, 5, 5, 20], 4, 'e mais 1 conquista (+20 Moedas do Clube)'],
  [[5, 5, 5, 5, 0, -5], 4, 'e mais 2 conquistas'],
])('of achievements with %j coins it lists %i and sums up the rest', (coins, count, overflow) => {
  const content = celebrationModalContent(unlocked(...coins));
  expect(content.heading).toBe('Conquistas desbloqueadas!');
  expect(content.visibleLines).toHaveLength(count);
  expect(content.overflowSummary).toBe(overflow);
});
