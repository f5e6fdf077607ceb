import type { Ledger, MovementKind, Purse } from '../money/ledger';
import { HOUSE_ID } from '../money/stakes';
import { settings } from '../settings';

/** The money of one tournament. What goes in comes out again, or stays with the house. */
export class TournamentPurse {
  /** Of those who are enrolled, by player. */
  private readonly fees = new Map<string, number>();
  private movements = 0;

  constructor(
    private readonly ledger: Ledger,
    private readonly tournamentId: string,
    private readonly feeCents: number,
    /** Promised beforehand, however many come; 0: what the fees bring. */
    private readonly promisedCents: number,
  ) {
    if (promisedCents > 0)
      ledger.book(
        { playerId: HOUSE_ID, purse: 'real', cents: promisedCents, kind: 'prizeFund' },
        `prizeFund:${tournamentId}`,
      );
  }

  get collectedCents(): number {
    return [...this.fees.values()].reduce((sum, cents) => sum + cents, 0);
  }

  get prizeCents(): number {
    return this.promisedCents || Math.floor((this.collectedCents * (100 - settings.houseEdgePercent)) / 100);
  }

  /** From the real purse alone. */
  takeFee(playerId: string): void {
    this.move(playerId, 'real', -this.feeCents, 'tournamentFee');
    this.fees.set(playerId, this.feeCents);
  }

  /** Gives the cents that went back. */
  refund(playerId: string): number {
    const cents = this.fees.get(playerId) ?? 0;
    this.fees.delete(playerId);
    this.move(playerId, 'real', cents, 'tournamentRefund');
    return cents;
  }

  /** Gives the cents of each winner. The house keeps what is left, and adds what a promised prize is above the fees. */
  pay(winnerIds: readonly string[], purse: Purse): number {
    const cents = winnerIds.length && Math.floor(this.prizeCents / winnerIds.length);
    for (const id of winnerIds) this.move(id, purse, cents, 'tournamentPrize');
    this.move(HOUSE_ID, 'real', this.collectedCents - cents * winnerIds.length, 'houseEdge');
    return cents;
  }

  private move(playerId: string, purse: Purse, cents: number, kind: MovementKind): void {
    if (cents === 0) return;
    const { tournamentId } = this;
    // A player can leave and come back.
    this.movements += 1;
    this.ledger.book(
      { playerId, purse, cents, kind, tournamentId },
      `${kind}:${tournamentId}:${this.movements}`,
    );
  }
}
