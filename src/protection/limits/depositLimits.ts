import { dateAndTime } from '../../utils/clockTexts';
import { asFinite, asRecord, asText } from '../../utils/readFields';
import type { OwnLimit } from './ownLimit';

export type DepositPeriod = 'DAY' | 'WEEK' | 'MONTH';

export const DEPOSIT_PERIODS: readonly DepositPeriod[] = ['DAY', 'WEEK', 'MONTH'];

/** What the server calls the player's own limit for a period. */
const FIELDS = {
  DAY: {
    active: 'personalDailyLimitBRL',
    pending: 'pendingPersonalDailyLimitBRL',
    pendingFrom: 'personalLimitEffectiveAt',
    wanted: 'dailyLimitBRL',
  },
  WEEK: {
    active: 'personalWeeklyLimitBRL',
    pending: 'pendingPersonalWeeklyLimitBRL',
    pendingFrom: 'personalWeeklyLimitEffectiveAt',
    wanted: 'weeklyLimitBRL',
  },
  MONTH: {
    active: 'personalMonthlyLimitBRL',
    pending: 'pendingPersonalMonthlyLimitBRL',
    pendingFrom: 'personalMonthlyLimitEffectiveAt',
    wanted: 'monthlyLimitBRL',
  },
} as const satisfies Record<DepositPeriod, object>;

/** All amounts are reais. */
export interface DepositLimits {
  message: string;
  /** The most that anybody may pay in on a day. */
  mostPerDay: number | null;
  leftThisWeek: number | null;
  leftThisMonth: number | null;
  own: Readonly<Record<DepositPeriod, OwnLimit>>;
}

const asAmount = (value: unknown) => asFinite(value) ?? null;

function readMoment(value: unknown): string {
  const text = asText(value);
  return text && !Number.isNaN(Date.parse(text)) ? dateAndTime(text) : '';
}

export function readDepositLimits(reply: unknown): DepositLimits {
  const record = asRecord(reply);
  const own = (period: DepositPeriod): OwnLimit => ({
    active: asAmount(record[FIELDS[period].active]),
    pending: asAmount(record[FIELDS[period].pending]),
    pendingFrom: readMoment(record[FIELDS[period].pendingFrom]),
  });
  return {
    message: asText(record.dailyLimitMessage) ?? '',
    mostPerDay: asAmount(record.dailyLimitBRL),
    leftThisWeek: asAmount(record.remainingThisWeekBRL),
    leftThisMonth: asAmount(record.remainingThisMonthBRL),
    own: { DAY: own('DAY'), WEEK: own('WEEK'), MONTH: own('MONTH') },
  };
}

/** The body that asks for a new limit; null takes it away. */
export const wantedDepositLimit = (period: DepositPeriod, reais: number | null) => ({
  [FIELDS[period].wanted]: reais,
});
