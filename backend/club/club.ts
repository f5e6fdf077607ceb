import type { Match } from '../match/match';
import { meetingPlaceOf } from '../match/matchSetup';
import { SEATS } from '../match/seating';
import { reais, toCents } from '../money/reais';
import { HOUSE_ID } from '../money/stakes';
import type { Service } from '../service';
import { settings } from '../settings';
import { vipSummary } from '../vip/vipRecord';

interface Rebate {
  cents: number;
  tierName: string;
}

type ClubTier = (typeof settings.clubTiers)[number];

/** What the player pays the house at a table. */
interface Terms {
  tier: ClubTier;
  /** Percentage points less than the edge of the house. */
  discount: number;
}

const TIERS: readonly ClubTier[] = settings.clubTiers;

const rakePercent = ({ discountPercent }: ClubTier): number => settings.houseEdgePercent - discountPercent;

/** What a winner gets back out of the entries. */
const rebateCents = (entryCents: number, players: number, winners: number, discount: number): number =>
  Math.floor((entryCents * players * discount) / (100 * winners));

/** Who plays many paid matches pays less to the house: it gives winners a part of its edge back. */
export class Club {
  /** By player: the epoch ms at which each match counted. */
  private readonly counted = new Map<string, number[]>();
  private readonly rebates = new Map<string, Rebate>();
  /** By player, as they stood when the match began. */
  private readonly terms = new WeakMap<Match, ReadonlyMap<string, Terms>>();

  constructor(
    private readonly service: Pick<
      Service,
      'accounts' | 'clock' | 'ledger' | 'records' | 'vip' | 'vipOrders'
    >,
  ) {}

  countMatches(playerId: string, matches = 1): void {
    const times = Array<number>(matches).fill(this.service.clock.now());
    this.counted.set(playerId, [...(this.counted.get(playerId) ?? []), ...times]);
  }

  /** What the player's records hold from before the service began. */
  remember(playerId: string): void {
    const paid = this.service.records
      .matchesOf(playerId)
      .filter(({ betCents }) => betCents >= settings.clubLeastStakeCents);
    this.counted.set(
      playerId,
      paid.map(({ at }) => at),
    );
  }

  status(playerId: string) {
    const { tier, discount } = this.termsOf(playerId);
    const vipPercent = this.vipPercent(playerId);
    const paidMatches = this.paidMatches(playerId);
    const isVerified = this.isVerified(playerId);
    const { vip } = this.service;
    const tiers = TIERS.map((each) => ({
      id: each.id,
      name: each.name,
      minPaidMatches: each.minPaidMatches,
      rakePercent: rakePercent(each) - vipPercent,
      current: each === tier,
      unlocked: each.minPaidMatches <= paidMatches,
    }));
    const nextTier = tiers.find(({ unlocked }) => !unlocked);
    return {
      tier: { id: tier.id },
      tiers,
      paidMatches,
      nextTier: nextTier ?? null,
      progressTarget: nextTier?.minPaidMatches ?? null,
      matchesToNext: nextTier ? nextTier.minPaidMatches - paidMatches : null,
      discountsEnabled: true,
      benefitsActive: isVerified,
      configCompatible: true,
      noticeCode: isVerified ? null : 'kyc',
      effectiveRatePercent: settings.houseEdgePercent - discount,
      baseRatePercent: settings.houseEdgePercent,
      potentialRatePercent: rakePercent(tier) - vipPercent,
      grantedDiscount30dBRL: reais(this.grantedCents(playerId)),
      tableRebateHints: this.rebateHints(discount),
      vip: vip.isOpen
        ? {
            ...vipSummary(this.service, playerId),
            normalRatePercent: rakePercent(tier),
            ratePercentWithVip: rakePercent(tier) - settings.vip.discountPercent,
            kycRequired: !isVerified,
          }
        : null,
    };
  }

  /** Nothing that happens while a match runs changes what its players pay. */
  freezeTerms(match: Match): void {
    this.terms.set(match, new Map(match.people().map(({ id }) => [id, this.termsOf(id)])));
  }

  /** After the prizes. Those who played to the end come closer to the next tier, from the next match on. */
  settle(match: Match): void {
    if (match.rules.betCents < settings.clubLeastStakeCents) return;
    for (const { id } of match.winners()) this.giveRebate(match, id);
    if (meetingPlaceOf(match.owner) !== 'queue') return;
    for (const { id } of match.finishers()) this.countMatches(id);
  }

  rebate(playerId: string, gameId: string): Rebate | undefined {
    return this.rebates.get(`${gameId} ${playerId}`);
  }

  private giveRebate(match: Match, playerId: string): void {
    const { tier, discount } = this.terms.get(match)!.get(playerId)!;
    const gameId = match.id;
    const [players, winners] = [match.people().length, match.winners().length];
    const cents = rebateCents(match.rules.betCents, players, winners, discount);
    if (cents === 0) return;
    const { ledger } = this.service;
    const movement = { purse: 'real', kind: 'clubRebate' } as const;
    const key = `club rebate:${gameId}:${playerId}`;
    ledger.book({ ...movement, playerId: HOUSE_ID, cents: -cents }, key);
    const booked = ledger.book({ ...movement, playerId, cents }, key);
    this.rebates.set(`${gameId} ${playerId}`, { cents: booked.cents, tierName: tier.name });
  }

  /** For each table that the lobby can offer, what a win there would bring. */
  private rebateHints(discount: number) {
    return settings.gameModes.flatMap((mode) =>
      settings.stakes.flatMap((betBRL) => {
        const cents = rebateCents(toCents(betBRL), SEATS[mode], mode === 'DOUBLES_2V2' ? 2 : 1, discount);
        const isForClub = toCents(betBRL) >= settings.clubLeastStakeCents && cents > 0;
        return isForClub ? { mode, betBRL, rebateBRL: reais(cents) } : [];
      }),
    );
  }

  private termsOf(playerId: string): Terms {
    const paidMatches = this.paidMatches(playerId);
    const tier = TIERS.findLast(({ minPaidMatches }) => paidMatches >= minPaidMatches) ?? TIERS[0];
    const discount = tier.discountPercent + this.vipPercent(playerId);
    return { tier, discount: this.isVerified(playerId) ? discount : 0 };
  }

  /** Percentage points that the membership takes off every tier. */
  private vipPercent(playerId: string): number {
    return this.service.vip.isMember(playerId) ? settings.vip.discountPercent : 0;
  }

  private isVerified(playerId: string): boolean {
    return this.service.accounts.find(playerId)?.kycStatus === 'APPROVED';
  }

  private paidMatches(playerId: string): number {
    const since = this.windowStart();
    return (this.counted.get(playerId) ?? []).filter((at) => at > since).length;
  }

  private grantedCents(playerId: string): number {
    const since = this.windowStart();
    return this.service.ledger
      .entriesOf(playerId)
      .reduce((sum, { kind, at, cents }) => (kind === 'clubRebate' && at > since ? sum + cents : sum), 0);
  }

  private windowStart(): number {
    return this.service.clock.now() - settings.clubWindowMs;
  }
}
