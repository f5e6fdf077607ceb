import { centsFromInput, lossHistoryLines, readResponsiblePlay } from './responsiblePlayRecords';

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

test('the server speaks first of a pause, then of a limit, and its word on either is kept whole', () => {
  expect(
    readResponsiblePlay({
      mode: 'ENFORCE',
      message: '',
      limitWarning: 'Restam R$ 5,00.',
      pauseUntil: '2027-01-15T02:30:00Z',
      lossLimits: [null, { period: 'WEEK', activeLimitCents: 0 }],
    }),
  ).toEqual({
    hasLimits: true,
    message: 'Restam R$ 5,00.',
    credit: '',
    pausedUntil: '14/01/2027, 23:30:00',
    lossLimits: { DAY: null, WEEK: 0 },
  });
});

test('a history without a session says so, and one that broke even is no missing one', () => {
  expect(lossHistoryLines({ session: { netCents: 0 }, baseline: { sufficient: true } })).toEqual([
    'Carregando o histórico de partidas liquidadas.',
    'Sessão atual: perda sem limite · resultado\u00a0R$\u00a00,00',
    'Referência: há histórico suficiente · 0\u00a0partidas\u00a0pagas',
  ]);
});
