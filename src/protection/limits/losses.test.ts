import { centsFromInput, lossHistoryLines } from './losses';

test.each([
  ['50', 5000],
  ['12,5', 1250],
  ['1.234,56', 123456],
  ['1.234', 123400],
  [' ', null],
  ['12,3,4', undefined],
  ['12a', undefined],
  ['-5', undefined],
])('%j is a limit of %p cents', (typed, cents) => {
  expect(centsFromInput(typed)).toBe(cents);
});

test('a history without a session says so, and one that broke even is no missing one', () => {
  expect(lossHistoryLines({ session: { netCents: 0 }, baseline: { sufficient: true } })).toEqual([
    'Carregando o histórico de partidas liquidadas.',
    'Sessão atual: perda sem limite · resultado\u00a0R$\u00a00,00',
    'Referência: há histórico suficiente · 0\u00a0partidas\u00a0pagas',
  ]);
});
