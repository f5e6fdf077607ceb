import type { Clock } from '../clock';

export type Purse = 'real' | 'bonus';

interface Movement {
  playerId: string;
  purse: Purse;
  /** Whole cents; what leaves the purse is negative. */
  cents: number;
  reason: string;
  /** The match that it belongs to. */
  gameId?: string;
}

export interface LedgerEntry extends Movement {
  idempotencyKey: string;
  at: number;
}

/** Every movement of money is one entry, and a balance is the sum of its entries. */
export class Ledger {
  private readonly entries = new Map<string, LedgerEntry[]>();

  constructor(private readonly clock: Clock) {}

  /** A key that the player has used before gives that entry again, and nothing moves. */
  book(movement: Movement, idempotencyKey: string): LedgerEntry {
    const { playerId, purse, cents } = movement;
    const own = this.entries.get(playerId) ?? [];
    const earlier = own.find((entry) => entry.idempotencyKey === idempotencyKey);
    if (earlier) return earlier;
    if (!Number.isSafeInteger(cents)) throw new RangeError('Money is booked in whole cents');
    if (cents < 0 && this.balanceCents(playerId, purse) + cents < 0)
      throw new RangeError('A purse holds no less than nothing');
    const entry = { ...movement, idempotencyKey, at: this.clock.now() };
    own.push(entry);
    this.entries.set(playerId, own);
    return entry;
  }

  /** Oldest first. */
  entriesOf(playerId: string): readonly LedgerEntry[] {
    return this.entries.get(playerId) ?? [];
  }

  balanceCents(playerId: string, purse: Purse): number {
    return this.entriesOf(playerId)
      .filter((entry) => entry.purse === purse)
      .reduce((sum, { cents }) => sum + cents, 0);
  }
}
