import type { Clock } from '../clock';

export type Purse = 'real' | 'bonus';

/** What a movement is, for the player's history and for whoever counts. */
export type MovementKind =
  | 'demoCredit'
  | 'deposit'
  | 'withdrawal'
  /** The bank did not take it. */
  | 'returnedWithdrawal'
  | 'stake'
  | 'refund'
  | 'prize'
  | 'clubRebate'
  /** What is left of the stakes for the house. */
  | 'houseEdge'
  | 'tournamentFee'
  | 'tournamentRefund'
  | 'tournamentPrize'
  /** What the house puts up for prizes that were promised beforehand. */
  | 'prizeFund'
  /** Straight from a player's bank to the house. */
  | 'vipSale'
  | 'bonus'
  /** Enough was played: the bonus goes from its purse into the real one. */
  | 'releasedBonus'
  /** A bonus does not outlive its account. */
  | 'lostBonus'
  /** What an erased account still held stays with the house. */
  | 'forfeited';

interface Movement {
  playerId: string;
  purse: Purse;
  /** Whole cents; what leaves the purse is negative. */
  cents: number;
  kind: MovementKind;
  /** The match that it belongs to. */
  gameId?: string;
  tournamentId?: string;
}

export interface LedgerEntry extends Movement {
  /** The player's own: no other entry has it. */
  idempotencyKey: string;
  at: number;
}

interface Book {
  /** By their keys, oldest first. */
  entries: Map<string, LedgerEntry>;
  /** The sums of the entries. */
  cents: Record<Purse, number>;
}

/** Every movement of money is one entry, and a balance is the sum of its entries. */
export class Ledger {
  private readonly books = new Map<string, Book>();

  constructor(private readonly clock: Clock) {}

  /** A key that the player has used before gives that entry again, and nothing moves. */
  book(movement: Movement, idempotencyKey: string): LedgerEntry {
    const { playerId, purse, cents } = movement;
    const book = this.books.get(playerId) ?? { entries: new Map(), cents: { real: 0, bonus: 0 } };
    const earlier = book.entries.get(idempotencyKey);
    if (earlier) return earlier;
    if (!Number.isSafeInteger(cents)) throw new RangeError('Money is booked in whole cents');
    if (cents < 0 && book.cents[purse] + cents < 0)
      throw new RangeError('A purse holds no less than nothing');
    const entry = { ...movement, idempotencyKey, at: this.clock.now() };
    book.entries.set(idempotencyKey, entry);
    book.cents[purse] += cents;
    this.books.set(playerId, book);
    return entry;
  }

  find(playerId: string, idempotencyKey: string): LedgerEntry | undefined {
    return this.books.get(playerId)?.entries.get(idempotencyKey);
  }

  /** Oldest first. */
  entriesOf(playerId: string): LedgerEntry[] {
    return [...(this.books.get(playerId)?.entries.values() ?? [])];
  }

  balanceCents(playerId: string, purse: Purse): number {
    return this.books.get(playerId)?.cents[purse] ?? 0;
  }
}
