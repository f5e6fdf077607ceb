export type Purse = 'real' | 'bonus';

interface LedgerEntry {
  playerId: string;
  purse: Purse;
  /** Whole cents; what leaves the purse is negative. */
  cents: number;
  reason: string;
  at: number;
}

/** Every movement of money is one entry, and a balance is the sum of its entries. */
export class Ledger {
  private readonly entries: LedgerEntry[] = [];
  private readonly answered = new Map<string, LedgerEntry>();

  /** A repeated key gives the first entry again. */
  book(entry: LedgerEntry, idempotencyKey: string): LedgerEntry {
    const earlier = this.answered.get(idempotencyKey);
    if (earlier) return earlier;
    if (!Number.isSafeInteger(entry.cents)) throw new RangeError('Money is booked in whole cents');
    this.entries.push(entry);
    this.answered.set(idempotencyKey, entry);
    return entry;
  }

  balanceCents(playerId: string, purse: Purse): number {
    return this.entries
      .filter((entry) => entry.playerId === playerId && entry.purse === purse)
      .reduce((sum, { cents }) => sum + cents, 0);
  }
}
