import { AttemptLimit } from '../accounts/attemptLimit';
import { startOfDay } from '../calendar';
import type { Match } from '../match/match';
import { matchCounts } from '../match/matchResult';
import type { Service } from '../service';
import { settings } from '../settings';
import { pairOf } from './pairOf';

/**
 * Paid matches that were left instead of played. Whoever holds somebody else's phone could lose match after match to
 * an account of their own, faster than its owner would ever notice, and without the PIN that guards withdrawals.
 */
export class Walkovers {
  private readonly pairs: AttemptLimit;
  /**
   * By player, matches of any kind that run or were given up. Others may play on there, and each is remembered: whoever
   * begins one after the other would hold up everybody.
   */
  private readonly givenUp: AttemptLimit;

  constructor(private readonly service: Pick<Service, 'clock' | 'matches'>) {
    this.pairs = new AttemptLimit(service.clock, settings.walkovers);
    this.givenUp = new AttemptLimit(service.clock, settings.givenUpMatches);
  }

  begin(playerIds: readonly string[]): void {
    for (const id of playerIds) this.givenUp.take(id);
  }

  note(match: Match): void {
    for (const { id, isBot } of match.people())
      if (!isBot && !match.agreedShares && !match.forfeits.has(id)) this.givenUp.giveBack(id);
    if (match.rules.betCents === 0 || matchCounts(match)) return;
    const { matches } = this.service;
    for (const winner of match.winners())
      for (const loserId of match.forfeits.keys())
        if (!matches.isOfTheHouse(winner.id) && !matches.isOfTheHouse(loserId))
          this.pairs.take(this.today(winner.id, loserId));
  }

  /** For some minutes. */
  mustRest(playerId: string): boolean {
    return this.givenUp.isSpent(playerId);
  }

  /** Until the next day. */
  keepApart(playerId: string, otherId: string): boolean {
    return this.pairs.isSpent(this.today(playerId, otherId));
  }

  private today(...playerIds: [string, string]): string {
    return `${pairOf(...playerIds)} ${startOfDay(this.service.clock.now())}`;
  }
}
