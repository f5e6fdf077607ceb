import { settings } from '../settings';
import type { Ledger, LedgerEntry, MovementKind, Purse } from './ledger';

/** What a match costs and who pays; its id keeps every movement from happening twice. */
export interface Stakes {
  gameId: string;
  playerIds: readonly string[];
  /** Of each player. */
  cents: number;
  isWithoutBonus?: boolean;
}

/** Cents by player id. */
export type Shares = Readonly<Record<string, number>>;

export interface Prizes {
  poolCents: number;
  centsPerWinner: number;
}

/** The purse of the service itself. */
export const HOUSE_ID = 'house';

const PURSES: readonly Purse[] = ['bonus', 'real'];

const keyOf = (kind: MovementKind, gameId: string, purse: Purse) => `${kind}:${gameId}:${purse}`;

/** What the player can put on a table. */
export const playableCents = (ledger: Ledger, playerId: string, isWithoutBonus = false): number =>
  ledger.balanceCents(playerId, 'real') + (isWithoutBonus ? 0 : ledger.balanceCents(playerId, 'bonus'));

/** What a match has moved for one of its players, out of both purses or into them, unless one is named. */
export const movedCents = (
  ledger: Ledger,
  kind: MovementKind,
  gameId: string,
  playerId: string,
  purses = PURSES,
): number =>
  purses.reduce((sum, purse) => sum + (ledger.find(playerId, keyOf(kind, gameId, purse))?.cents ?? 0), 0);

const stakedFrom = (ledger: Ledger, { gameId }: Stakes, playerId: string, purse: Purse): number =>
  -(ledger.find(playerId, keyOf('stake', gameId, purse))?.cents ?? 0);

function book(
  ledger: Ledger,
  { gameId }: Stakes,
  playerId: string,
  cents: Readonly<Record<Purse, number>>,
  kind: MovementKind,
): void {
  for (const purse of PURSES)
    if (cents[purse] !== 0)
      ledger.book({ playerId, purse, cents: cents[purse], kind, gameId }, keyOf(kind, gameId, purse));
}

/** All pay, or nobody does: false when one of them cannot. The bonus goes first. */
export function takeEntries(ledger: Ledger, stakes: Stakes): boolean {
  const { playerIds, cents, isWithoutBonus } = stakes;
  const unpaid = playerIds.filter((id) =>
    PURSES.every((purse) => stakedFrom(ledger, stakes, id, purse) === 0),
  );
  if (unpaid.some((id) => playableCents(ledger, id, isWithoutBonus) < cents)) return false;
  for (const id of unpaid) {
    const bonus = isWithoutBonus ? 0 : Math.min(cents, ledger.balanceCents(id, 'bonus'));
    book(ledger, stakes, id, { bonus: -bonus, real: bonus - cents }, 'stake');
  }
  return true;
}

/** Everybody gets back what was taken, each part into its purse. */
export function refundEntries(ledger: Ledger, stakes: Stakes): void {
  for (const id of stakes.playerIds) {
    const [bonus, real] = PURSES.map((purse) => stakedFrom(ledger, stakes, id, purse));
    book(ledger, stakes, id, { bonus, real }, 'refund');
  }
}

/** What there is to win: the entries less the edge of the house. */
export const prizePoolCents = (entryCents: number, players: number): number =>
  Math.floor((entryCents * players * (100 - settings.houseEdgePercent)) / 100);

/** Nobody has won: nobody gets a prize. */
export function prizesOf(entryCents: number, players: number, winners: number): Prizes {
  const centsPerWinner = winners && Math.floor(prizePoolCents(entryCents, players) / winners);
  return { poolCents: centsPerWinner * winners, centsPerWinner };
}

/**
 * What is left of the entries stays with the house. A match pays once, however it ends. What was won with a bonus is
 * bonus too, by its part of the entry.
 */
export function payShares(ledger: Ledger, stakes: Stakes, shares: Shares): void {
  let left = stakes.cents * stakes.playerIds.length;
  for (const [id, cents] of Object.entries(shares)) {
    const bonus =
      stakes.cents && Math.floor((cents * stakedFrom(ledger, stakes, id, 'bonus')) / stakes.cents);
    book(ledger, stakes, id, { bonus, real: cents - bonus }, 'prize');
    left -= cents;
  }
  book(ledger, stakes, HOUSE_ID, { bonus: 0, real: left }, 'houseEdge');
}

export function payPrizes(ledger: Ledger, stakes: Stakes, winnerIds: readonly string[]): void {
  const { centsPerWinner } = prizesOf(stakes.cents, stakes.playerIds.length, winnerIds.length);
  payShares(ledger, stakes, Object.fromEntries(winnerIds.map((id) => [id, centsPerWinner])));
}

/** The match or the tournament that moved the money. */
export const playOf = ({ gameId, tournamentId }: LedgerEntry): string | undefined => gameId ?? tournamentId;

/**
 * What the movements since then have brought the player, by match or tournament, oldest first; a loss is negative. A bonus that is
 * lost costs its player nothing.
 */
export function centsByMatch(ledger: Ledger, playerId: string, since = 0): Map<string, number> {
  const results = new Map<string, number>();
  for (const entry of ledger.entriesOf(playerId)) {
    const play = playOf(entry);
    if (play && entry.purse === 'real' && entry.at >= since)
      results.set(play, (results.get(play) ?? 0) + entry.cents);
  }
  return results;
}
