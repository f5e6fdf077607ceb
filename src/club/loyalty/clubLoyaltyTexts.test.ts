import {
  clubRateComparisonLine,
  formatClubMoney,
  formatClubNumber,
  formatPercent,
  nextGoalLabel,
  profileLines,
  progressRatio,
  progressSummary,
  savingsLabel,
} from './clubLoyaltyTexts';
import { readLoyaltyStatus } from '../loyaltyStatus';

const FIRST = { id: 'INICIANTE', name: 'Iniciante', minPaidMatches: 0, rakePercent: 10 };
const SECOND = { id: 'FREGUES', name: 'Freguês', minPaidMatches: 20, rakePercent: 9 };

const status = (fields: object = {}) =>
  readLoyaltyStatus({
    tier: { id: 'INICIANTE' },
    tiers: [FIRST, SECOND],
    paidMatches: 12,
    nextTier: SECOND,
    progressTarget: 20,
    benefitsActive: true,
    baseRatePercent: 10,
    effectiveRatePercent: 10,
    potentialRatePercent: 10,
    grantedDiscount30dBRL: 0,
    ...fields,
  });

test.each([
  [2.499, '2,5'],
  [2.5, '2,5'],
  [3, '3'],
  [1.006, '1,01'],
  [10, '10'],
  [NaN, '—'],
])('%d is written "%s"', (value, text) => expect(formatClubNumber(value)).toBe(text));

test('what the server does not say is no number', () => {
  expect([formatPercent(NaN), formatClubMoney(NaN)]).toEqual(['—', '—']);
  expect(formatClubMoney(1234.5)).toBe('R$\u00a01.234,50');
});

test('on the way to the next step, with nothing saved yet', () => {
  expect(profileLines(status())).toEqual({
    rate: 'Sua taxa no Meu Clube: 10%',
    detail: '12 / 20 partidas pagas · Faltam 8',
    notice: null,
  });
  expect(progressRatio(status())).toBe(0.6);
  expect(nextGoalLabel(status())).toBe('Taxa de serviço (9%) · Freguês');
  expect(savingsLabel(status())).toBe('Sem desconto na taxa de serviço');
});

test('an account to verify pays the ordinary rate, and reads what awaits it', () => {
  const waiting = status({
    noticeCode: 'kyc',
    benefitsActive: false,
    effectiveRatePercent: 9,
    potentialRatePercent: 9,
  });
  expect(profileLines(waiting)).toEqual({
    rate: 'Sua taxa no Meu Clube: 10%',
    detail: 'Taxa de Iniciante: 10%',
    notice: 'Desconto na taxa de serviço disponível após verificar sua conta',
  });
});

test.each([
  [{ effectiveRatePercent: 9 }, '1 ponto percentual a menos na taxa'],
  [{ effectiveRatePercent: 9.5 }, '0,5 pontos percentuais a menos na taxa'],
  [{ effectiveRatePercent: 9, benefitsActive: false }, 'Sem desconto na taxa de serviço'],
])('with %j the player reads "%s"', (fields, text) => expect(savingsLabel(status(fields))).toBe(text));

test('the last step has no way on', () => {
  const top = { nextTier: null, progressTarget: null, effectiveRatePercent: 9, grantedDiscount30dBRL: 4.8 };
  expect(progressRatio(status(top))).toBeNull();
  expect(progressSummary(status(top))).toBe('Taxa de serviço (9%) — nível máximo');
  expect(progressSummary(status({ ...top, benefitsActive: false }))).toBe('Nível máximo da tabela');
  expect(clubRateComparisonLine(status(top))).toBe('Taxa de Iniciante: 10%');
  expect(profileLines(status(top)).detail).toBe('Desconto recebido nos últimos 30 dias: R$\u00a04,80');
});
