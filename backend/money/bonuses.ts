import { matchCounts } from '../match/matchResult';
import type { Match } from '../match/match';
import type { Service } from '../service';
import { settings } from '../settings';

/** Money that the service gives. It can be played at once, and is the player's own when enough was played. */
export class Bonuses {
  /** By player: cents of entries that are still to be played. */
  private readonly toPlay = new Map<string, number>();

  constructor(private readonly service: Pick<Service, 'ledger'>) {}

  grant(playerId: string, cents: number, key: string): void {
    this.service.ledger.book({ playerId, purse: 'bonus', cents, kind: 'bonus' }, key);
    this.bind(playerId, cents, settings.bonusTimesToPlay);
  }

  /** Money that has come into the purse has to be played so many times. */
  bind(playerId: string, cents: number, timesToPlay: number): void {
    this.toPlay.set(playerId, this.toPlayCents(playerId) + cents * timesToPlay);
  }

  toPlayCents(playerId: string): number {
    return this.toPlay.get(playerId) ?? 0;
  }

  /** After the prizes. */
  settle(match: Match): void {
    if (match.rules.betCents === 0) return;
    for (const { id } of match.people()) this.count(id, match);
  }

  /** The account is closed. */
  end(playerId: string): void {
    const { ledger } = this.service;
    const cents = ledger.balanceCents(playerId, 'bonus');
    const at = ledger.entriesOf(playerId).length;
    if (cents > 0)
      ledger.book({ playerId, purse: 'bonus', cents: -cents, kind: 'lostBonus' }, `lost bonus ${at}`);
    this.toPlay.delete(playerId);
  }

  private count(playerId: string, match: Match): void {
    if (this.toPlayCents(playerId) === 0) return;
    const { ledger } = this.service;
    const left = this.toPlayCents(playerId) - (matchCounts(match) ? match.rules.betCents : 0);
    const cents = ledger.balanceCents(playerId, 'bonus');
    if (left > 0 && cents > 0) return void this.toPlay.set(playerId, left);
    // Played enough, or nothing left to release.
    this.toPlay.delete(playerId);
    if (cents === 0) return;
    const movement = { playerId, kind: 'releasedBonus', gameId: undefined } as const;
    ledger.book({ ...movement, purse: 'bonus', cents: -cents }, `released bonus:${match.id}:bonus`);
    ledger.book({ ...movement, purse: 'real', cents }, `released bonus:${match.id}:real`);
  }
}
