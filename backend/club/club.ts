import type { Match } from '../match/match';
import { HOUSE_ID } from '../money/stakes';
import type { Service } from '../service';
import { settings } from '../settings';

interface Rebate {
  cents: number;
  tierName: string;
}

interface ClubTier {
  id: string;
  name: string;
  minPaidMatches: number;
  rakePercent: number;
}

const TIERS: readonly ClubTier[] = settings.clubTiers.map(({ discountPercent, ...tier }) => ({
  ...tier,
  rakePercent: settings.houseEdgePercent - discountPercent,
}));

/** Who plays many paid matches pays less to the house: it gives winners a part of its edge back. */
export class Club {
  /** By player: the epoch ms at which each match counted. */
  private readonly counted = new Map<string, number[]>();
  private readonly rebates = new Map<string, Rebate>();

  constructor(private readonly service: Pick<Service, 'accounts' | 'clock' | 'ledger'>) {}

  countMatches(playerId: string, matches = 1): void {
    const times = Array<number>(matches).fill(this.service.clock.now());
    this.counted.set(playerId, [...(this.counted.get(playerId) ?? []), ...times]);
  }

  status(playerId: string) {
    const tier = this.tierOf(playerId);
    const isVerified = this.service.accounts.find(playerId)?.kycStatus === 'APPROVED';
    return {
      tier: { id: tier.id },
      tiers: TIERS,
      paidMatches: this.paidMatches(playerId),
      discountsEnabled: true,
      benefitsActive: isVerified,
      configCompatible: true,
      noticeCode: isVerified ? null : 'kyc',
      effectiveRatePercent: isVerified ? tier.rakePercent : settings.houseEdgePercent,
      baseRatePercent: settings.houseEdgePercent,
    };
  }

  /** After the prizes. Those who played to the end come closer to the next tier, from the next match on. */
  settle(match: Match): void {
    if (match.rules.betCents < settings.clubLeastStakeCents) return;
    for (const { id } of match.winners()) this.giveRebate(match, id);
    for (const { id } of match.finishers()) this.countMatches(id);
  }

  rebate(playerId: string, gameId: string): Rebate | undefined {
    return this.rebates.get(`${gameId} ${playerId}`);
  }

  private giveRebate(match: Match, playerId: string): void {
    const gameId = match.id;
    const { effectiveRatePercent, baseRatePercent } = this.status(playerId);
    const entries = (match.rules.betCents * match.people().length) / match.winners().length;
    const cents = Math.floor((entries * (baseRatePercent - effectiveRatePercent)) / 100);
    if (cents === 0) return;
    const { ledger } = this.service;
    const movement = { purse: 'real', kind: 'clubRebate' } as const;
    const key = `club rebate:${gameId}:${playerId}`;
    ledger.book({ ...movement, playerId: HOUSE_ID, cents: -cents }, key);
    const booked = ledger.book({ ...movement, playerId, cents }, key);
    this.rebates.set(`${gameId} ${playerId}`, { cents: booked.cents, tierName: this.tierOf(playerId).name });
  }

  private paidMatches(playerId: string): number {
    const since = this.service.clock.now() - settings.clubWindowMs;
    return (this.counted.get(playerId) ?? []).filter((at) => at > since).length;
  }

  private tierOf(playerId: string): ClubTier {
    const paidMatches = this.paidMatches(playerId);
    return TIERS.findLast(({ minPaidMatches }) => paidMatches >= minPaidMatches) ?? TIERS[0];
  }
}
