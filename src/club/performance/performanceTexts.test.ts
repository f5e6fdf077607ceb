import { readPerformanceReport, type PerformanceReport } from './performanceReport';
import {
  closingLine,
  comebackLine,
  evolutionLine,
  formatPp,
  formatRate,
  formatSignedMoney,
  modeDetail,
  stakeHighlightLine,
  usableNote,
} from './performanceTexts';

const report = (sent: object): PerformanceReport => readPerformanceReport(sent);

test.each([
  [formatRate(0.4567), '45,7%'],
  [formatRate(0.5), '50%'],
  [formatRate(null), '—'],
  [formatPp(2.5), '+2,5 p.p.'],
  [formatPp(-1), '−1 p.p.'],
  [formatPp(0), '0 p.p.'],
  [formatSignedMoney(0), 'R$\u00a00,00'],
  [formatSignedMoney(250), '+R$\u00a02,50'],
  [formatSignedMoney(-123456), '−R$\u00a01.234,56'],
  [formatSignedMoney(NaN), '—'],
])('%s is %s', (text, expected) => expect(text).toBe(expected));

test('a mode is compared with its reference', () => {
  const sent = { mode: 'FFA_4P', rate: 1, wins: 1, matches: 1, reference: 0.25 };
  const lines = [75, 0, -3.5, null].map((diffPp) =>
    modeDetail(report({ modes: [{ ...sent, diffPp }] }).modes[0]),
  );
  expect(lines).toEqual([
    ' · 1 vitória em 1 partida · Acima da referência (+75 p.p. da referência de 25%)',
    ' · 1 vitória em 1 partida · Na referência (0 p.p. da referência de 25%)',
    ' · 1 vitória em 1 partida · Abaixo da referência (−3,5 p.p. da referência de 25%)',
    ' · 1 vitória em 1 partida · Sem referência (— da referência de 25%)',
  ]);
});

test('a window without one before it says so', () => {
  const current = { wins: 2, matches: 3, rate: 2 / 3 };
  expect(evolutionLine(report({ evolution: { current } }).evolution)).toBe(
    '2/3 (66,7%) · sem partidas na janela anterior',
  );
  const previous = { wins: 0, matches: 2, rate: 0 };
  expect(evolutionLine(report({ evolution: { current, previous } }).evolution)).toBe(
    '2/3 (66,7%) vs. 0/2 (0%)',
  );
});

test.each([
  [
    { considered: 0 },
    'Sem partidas 2P sem compra no período.',
    'Sem partidas 2P sem compra no período.',
    null,
  ],
  [
    { considered: 2 },
    'Placar indisponível nessas partidas.',
    'Placar indisponível nessas partidas.',
    '0 de 2 partidas com placar registrado.',
  ],
  [
    { considered: 3, usable: 2, wins: 1, qualified: 1 },
    '1 vitória em 1 partida',
    '1 virada em 2 partidas',
    '2 de 3 partidas com placar registrado.',
  ],
  [
    { considered: 9, usable: 9, wins: 4, qualified: 6 },
    '4 vitórias em 6 partidas',
    '4 viradas em 9 partidas',
    null,
  ],
])('scores %p', (metric, closing, comebacks, note) => {
  const { closing: closed, comebacks: turned } = report({ closing: metric, comebacks: metric });
  expect([closingLine(closed), comebackLine(turned), usableNote(turned)]).toEqual([closing, comebacks, note]);
});

test('a stake names the mode that stands out first, and is silent where none does', () => {
  const modes = [
    { mode: 'INDIVIDUAL_1V1', avgNetRealCents: -50, matches: 8 },
    { mode: 'DOUBLES_SOLO', avgNetRealCents: -159, matches: 2 },
    { mode: 'A_NEW_ONE', avgNetRealCents: 900, matches: 1 },
  ];
  const { financialByStake } = report({
    financialByStake: [
      { stakeCents: 500, modes, highlight: { mode: 'INDIVIDUAL_1V1', kind: 'smallestLoss' } },
      { stakeCents: 2000, modes: modes.slice(0, 1), highlight: { mode: 'INDIVIDUAL_1V1', kind: 'best' } },
      { stakeCents: 1000, modes, highlight: null },
      { stakeCents: 1000, modes, highlight: { mode: 'FFA_4P', kind: 'best' } },
    ],
  });
  expect(financialByStake.map(stakeHighlightLine)).toEqual([
    'Nas mesas de R$\u00a05,00, sua menor perda média foi no Individual 2P: −R$\u00a00,50 por partida (8 partidas). Duplas 1x1: −R$\u00a01,59 (2 partidas).',
    'Nas mesas de R$\u00a020,00, seu maior saldo médio foi no Individual 2P: −R$\u00a00,50 por partida (8 partidas).',
  ]);
});

test('an empty reply is an empty report', () => {
  expect(readPerformanceReport(null)).toMatchObject({
    modes: [],
    availableStakesCents: [],
    truncated: false,
  });
});
