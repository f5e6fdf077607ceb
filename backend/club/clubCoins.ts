import type { Clock } from '../clock';

/** What a movement is. */
type CoinKind =
  | 'demoCredit'
  | 'achievement'
  /** For the day's first matches. */
  | 'dailyPlay'
  /** What a league pays at the close of its month. */
  | 'league'
  /** For a place on a ranking's podium. */
  | 'podium'
  /** For the champion of a paid one. */
  | 'tournament'
  | 'clubChallenge'
  | 'vipMission'
  | 'purchase';

interface CoinEntry {
  playerId: string;
  /** Whole coins; what was spent is negative. */
  coins: number;
  kind: CoinKind;
  at: number;
}

/** The club's own currency, booked like money: by keys, so that nothing is paid or charged twice. */
export class ClubCoins {
  /** By player and key, oldest first. */
  private readonly books = new Map<string, Map<string, CoinEntry>>();

  constructor(
    private readonly clock: Clock,
    /** Whoever looks finds what is due by now. */
    private readonly payWhatIsDue: () => void = () => undefined,
  ) {}

  /** A key that the player has used before gives that entry again, and nothing moves. */
  book(playerId: string, coins: number, kind: CoinKind, key: string): CoinEntry {
    const book = this.books.get(playerId) ?? new Map<string, CoinEntry>();
    const earlier = book.get(key);
    if (earlier) return earlier;
    if (!Number.isSafeInteger(coins)) throw new RangeError('Only whole coins are booked');
    if (coins < 0 && this.balance(playerId) + coins < 0) throw new RangeError('Nobody owes coins');
    const entry = { playerId, coins, kind, at: this.clock.now() };
    this.books.set(playerId, book.set(key, entry));
    return entry;
  }

  find(playerId: string, key: string): CoinEntry | undefined {
    return this.books.get(playerId)?.get(key);
  }

  /** Oldest first. */
  entriesOf(playerId: string): CoinEntry[] {
    return [...(this.books.get(playerId)?.values() ?? [])];
  }

  balance(playerId: string): number {
    this.payWhatIsDue();
    return this.entriesOf(playerId).reduce((sum, { coins }) => sum + coins, 0);
  }
}
