import { randomUUID } from 'node:crypto';
import { VIP_MENU_ENABLED } from '../../src/utils/vipMenu';
import { DAY_MS } from '../calendar';
import type { Service } from '../service';

export interface VipPeriod {
  id: string;
  source: 'PURCHASE' | 'TOURNAMENT_PRIZE' | 'ADMIN';
  days: number;
  startsAt: number;
  endsAt: number;
  revokedAt: number | null;
}

/** Who is a member, and until when. */
export class Vip {
  /** While it is closed nobody is a member, whatever days they have. */
  isOpen = VIP_MENU_ENABLED;
  /** By player, in the order of their days. */
  private readonly periods = new Map<string, VipPeriod[]>();

  constructor(private readonly service: Pick<Service, 'clock'>) {}

  periodsOf(playerId: string): readonly VipPeriod[] {
    return this.periods.get(playerId) ?? [];
  }

  isMember(playerId: string): boolean {
    return this.isOpen && this.periodAt(playerId) !== undefined;
  }

  /** That runs then, now if nothing else is asked. */
  periodAt(playerId: string, at = this.service.clock.now()): VipPeriod | undefined {
    return this.valid(playerId).find(({ startsAt, endsAt }) => startsAt <= at && at < endsAt);
  }

  /** That begins later. */
  nextPeriod(playerId: string): VipPeriod | undefined {
    return this.valid(playerId).find(({ startsAt }) => startsAt > this.service.clock.now());
  }

  /** When new days would begin: after all that the player has. */
  nextStart(playerId: string): number {
    return Math.max(this.service.clock.now(), this.valid(playerId).at(-1)?.endsAt ?? 0);
  }

  grant(playerId: string, days: number, source: VipPeriod['source']): void {
    const startsAt = this.nextStart(playerId);
    const endsAt = startsAt + days * DAY_MS;
    const period = { id: randomUUID(), source, days, startsAt, endsAt, revokedAt: null };
    this.periods.set(playerId, [...this.periodsOf(playerId), period]);
  }

  /** Takes the running days back. Later ones keep their dates. */
  revoke(playerId: string): void {
    const period = this.periodAt(playerId);
    if (period) period.revokedAt = this.service.clock.now();
  }

  private valid(playerId: string): VipPeriod[] {
    return this.periodsOf(playerId).filter(({ revokedAt }) => revokedAt === null);
  }
}
