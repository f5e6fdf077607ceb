import { DAY_MS, iso } from '../calendar';
import type { Service } from '../service';
import { settings } from '../settings';
import type { VipPeriod } from './vip';

const instant = (at: number | null | undefined): string | null => (typeof at === 'number' ? iso(at) : null);

const periodRecord = ({ id, source, days, startsAt, endsAt, revokedAt }: VipPeriod) => ({
  id,
  startsAt: instant(startsAt),
  endsAt: instant(endsAt),
  source,
  days,
  revokedAt: instant(revokedAt),
});

/** The membership in short, as it stands on the club's card too. */
export function vipSummary(
  { clock, vip, vipOrders }: Pick<Service, 'clock' | 'vip' | 'vipOrders'>,
  playerId: string,
) {
  const period = vip.isOpen ? vip.periodAt(playerId) : undefined;
  const next = vip.nextPeriod(playerId);
  const order = vipOrders.pending(playerId);
  const { priceCents, days } = settings.vip;
  const hasBeen = vip.periodsOf(playerId).some(({ startsAt }) => startsAt <= clock.now());
  const stateWithoutOrder = period ? 'active' : hasBeen ? 'expired' : 'available';
  return {
    state: !vip.isOpen ? 'closed' : order ? 'pending' : stateWithoutOrder,
    active: period !== undefined,
    activeUntil: instant(period?.endsAt),
    nextPeriod: next ? periodRecord(next) : null,
    pendingOrder: order
      ? {
          id: order.id,
          amountCents: order.cents,
          days: order.days,
          qrCode: order.code,
          expiresAt: instant(order.expiresAt),
        }
      : null,
    offer: {
      open: vip.isOpen,
      priceCents,
      durationDays: days,
      previewEndsAt: instant(vip.nextStart(playerId) + days * DAY_MS),
    },
  };
}

export function vipRecord(service: Service, playerId: string) {
  const { clock, vip, vipMissions, vipOrders } = service;
  const periods = vip.periodsOf(playerId);
  const ends = periods.map(({ endsAt, revokedAt }) => revokedAt ?? endsAt);
  const lastEnd = Math.max(...ends.filter((at) => at <= clock.now()));
  return {
    ...vipSummary(service, playerId),
    lastEnd: Number.isFinite(lastEnd) ? instant(lastEnd) : null,
    periods: periods.map(periodRecord).toReversed(),
    purchaseBlocked: vipOrders.isBlocked(playerId),
    paymentCase: vipOrders.paymentCase(playerId),
    dailyMissions: vipMissions.record(playerId),
  };
}
