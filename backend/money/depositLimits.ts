import { formatBrl } from '../../src/utils/formatBrl';
import { iso, startOfDay, startOfMonth, startOfWeek } from '../calendar';
import { reais } from './reais';
import { OwnLimit } from '../play/ownLimit';
import { PersonalChoices } from '../play/personalChoices';
import type { Service } from '../service';
import { settings } from '../settings';

export type DepositPeriod = 'day' | 'week' | 'month';

type OwnLimits = Record<DepositPeriod, OwnLimit>;

const PERIODS: readonly DepositPeriod[] = ['day', 'week', 'month'];

const STARTS: Record<DepositPeriod, (at: number) => number> = {
  day: startOfDay,
  week: startOfWeek,
  month: startOfMonth,
};

const NAMES: Record<DepositPeriod, string> = { day: 'hoje', week: 'nesta semana', month: 'neste mês' };

/** How much players may pay in: the service has limits for everybody, and each player may set lower ones. */
export class DepositLimits {
  private readonly own: PersonalChoices<OwnLimits>;

  constructor(private readonly service: Pick<Service, 'accounts' | 'clock' | 'ledger'>) {
    this.own = new PersonalChoices(
      service,
      () => {
        const { clock } = service;
        return { day: new OwnLimit(clock), week: new OwnLimit(clock), month: new OwnLimit(clock) };
      },
      (known, later) => PERIODS.forEach((period) => known[period].join(later[period])),
    );
  }

  /** A higher limit, or none, waits for a day: nobody raises it in the heat of the moment. */
  change(playerId: string, period: DepositPeriod, cents: number | null): void {
    this.own.of(playerId)[period].change(cents, this.service.clock.now() + settings.limitRaiseMs);
  }

  /** What the player may still pay in, and the words for it. */
  room(playerId: string): { cents: number; message: string } {
    const rooms = PERIODS.map((period) => ({ period, cents: this.leftCents(playerId, period) }));
    const tightest = rooms.reduce((least, other) =>
      (other.cents ?? Infinity) < (least.cents ?? Infinity) ? other : least,
    );
    const left = tightest.cents ?? Infinity;
    // Nobody can pay in less than the least deposit.
    const cents = left < settings.deposits.leastCents ? 0 : left;
    const when = NAMES[tightest.period];
    const message =
      cents > 0
        ? `Você ainda pode depositar ${formatBrl(reais(cents))} ${when}.`
        : `Você chegou ao seu limite de depósito ${when}.`;
    return { cents, message };
  }

  /** The body of GET "/wallet/deposit-limits". */
  record(playerId: string) {
    const { day, week, month } = this.own.of(playerId);
    const { leastCents, mostCents, dailyCents } = settings.deposits;
    const from = ({ coming }: OwnLimit) => (coming ? iso(coming.from) : null);
    return {
      minDepositBRL: reais(leastCents),
      maxPerDepositBRL: reais(mostCents),
      dailyLimitBRL: reais(dailyCents),
      dailyLimitMessage: this.room(playerId).message,
      personalDailyLimitBRL: reais(day.cents),
      personalWeeklyLimitBRL: reais(week.cents),
      personalMonthlyLimitBRL: reais(month.cents),
      pendingPersonalDailyLimitBRL: reais(day.coming?.cents ?? null),
      pendingPersonalWeeklyLimitBRL: reais(week.coming?.cents ?? null),
      pendingPersonalMonthlyLimitBRL: reais(month.coming?.cents ?? null),
      personalLimitEffectiveAt: from(day),
      personalWeeklyLimitEffectiveAt: from(week),
      personalMonthlyLimitEffectiveAt: from(month),
      remainingThisWeekBRL: reais(this.leftCents(playerId, 'week')),
      remainingThisMonthBRL: reais(this.leftCents(playerId, 'month')),
    };
  }

  /** Null where nothing limits. */
  private leftCents(playerId: string, period: DepositPeriod): number | null {
    const { accounts, clock, ledger } = this.service;
    const own = this.own.of(playerId)[period].cents;
    const limit = period === 'day' ? Math.min(own ?? Infinity, settings.deposits.dailyCents) : own;
    if (limit === null) return null;
    const since = STARTS[period](clock.now());
    const paidIn = accounts
      .idsOf(playerId)
      .flatMap((id) => ledger.entriesOf(id))
      .reduce((sum, { kind, cents, at }) => (kind === 'deposit' && at >= since ? sum + cents : sum), 0);
    return Math.max(0, limit - paidIn);
  }
}
