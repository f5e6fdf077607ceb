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

  constructor(private readonly service: Pick<Service, 'clock' | 'matches'>) {
    this.pairs = new AttemptLimit(service.clock, settings.walkovers);
  }

  note(match: Match): void {
    if (match.rules.betCents === 0 || matchCounts(match)) return;
    const { matches } = this.service;
    for (const winner of match.winners())
      for (const loserId of match.forfeits.keys())
        if (!matches.isOfTheHouse(winner.id) && !matches.isOfTheHouse(loserId))
          this.pairs.take(this.today(winner.id, loserId));
  }

  /** Until the next day. */
  keepApart(playerId: string, otherId: string): boolean {
    return this.pairs.isSpent(this.today(playerId, otherId));
  }

  private today(...playerIds: [string, string]): string {
    return `${pairOf(...playerIds)} ${startOfDay(this.service.clock.now())}`;
  }
}
