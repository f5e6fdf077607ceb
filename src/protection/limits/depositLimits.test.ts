import { readDepositLimits, wantedDepositLimit } from './depositLimits';

test('each period has its own limit, and the moment from which the next one holds', () => {
  const { own, leftThisWeek } = readDepositLimits({
    personalDailyLimitBRL: 100,
    pendingPersonalDailyLimitBRL: 200,
    personalLimitEffectiveAt: '2027-01-14T21:42:10',
    personalWeeklyLimitBRL: 300,
    personalWeeklyLimitEffectiveAt: 'logo',
    pendingPersonalMonthlyLimitBRL: '500',
    remainingThisWeekBRL: 0,
  });
  expect(own).toEqual({
    DAY: { active: 100, pending: 200, pendingFrom: '14/01/2027, 21:42:10' },
    WEEK: { active: 300, pending: null, pendingFrom: '' },
    MONTH: { active: null, pending: null, pendingFrom: '' },
  });
  expect(leftThisWeek).toBe(0);
});

test('a request names the one limit that changes', () => {
  expect([wantedDepositLimit('DAY', 12.5), wantedDepositLimit('MONTH', null)]).toEqual([
    { dailyLimitBRL: 12.5 },
    { monthlyLimitBRL: null },
  ]);
});
