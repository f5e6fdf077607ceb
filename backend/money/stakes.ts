import { settings } from '../settings';
import type { Ledger, MovementKind } from './ledger';

/** What a match costs and who pays; its id keeps every movement from happening twice. */
export interface Stakes {
  gameId: string;
  playerIds: readonly string[];
  /** Of each player. */
  cents: number;
}

/** Cents by player id. */
export type Shares = Readonly<Record<string, number>>;

export interface Prizes {
  poolCents: number;
  centsPerWinner: number;
}

/** The purse of the service itself. */
export const HOUSE_ID = 'house';

function book(ledger: Ledger, { gameId }: Stakes, playerId: string, cents: number, kind: MovementKind): void {
  if (cents !== 0) ledger.book({ playerId, purse: 'real', cents, kind, gameId }, `${kind}:${gameId}`);
}

/** All pay, or nobody does: false when one of them cannot. */
export function takeEntries(ledger: Ledger, stakes: Stakes): boolean {
  const { playerIds, cents } = stakes;
  if (playerIds.some((id) => ledger.balanceCents(id, 'real') < cents)) return false;
  for (const id of playerIds) book(ledger, stakes, id, -cents, 'stake');
  return true;
}

export function refundEntries(ledger: Ledger, stakes: Stakes): void {
  for (const id of stakes.playerIds) book(ledger, stakes, id, stakes.cents, 'refund');
}

/** What there is to win: the entries less the edge of the house. */
export const prizePoolCents = (entryCents: number, players: number): number =>
  Math.floor((entryCents * players * (100 - settings.houseEdgePercent)) / 100);

/** Nobody has won: nobody gets a prize. */
export function prizesOf(entryCents: number, players: number, winners: number): Prizes {
  const centsPerWinner = winners && Math.floor(prizePoolCents(entryCents, players) / winners);
  return { poolCents: centsPerWinner * winners, centsPerWinner };
}

/** What is left of the entries stays with the house. A match pays once, however it ends. */
export function payShares(ledger: Ledger, stakes: Stakes, shares: Shares): void {
  let left = stakes.cents * stakes.playerIds.length;
  for (const [id, cents] of Object.entries(shares)) {
    book(ledger, stakes, id, cents, 'prize');
    left -= cents;
  }
  book(ledger, stakes, HOUSE_ID, left, 'houseEdge');
}

export function payPrizes(ledger: Ledger, stakes: Stakes, winnerIds: readonly string[]): void {
  const { centsPerWinner } = prizesOf(stakes.cents, stakes.playerIds.length, winnerIds.length);
  payShares(ledger, stakes, Object.fromEntries(winnerIds.map((id) => [id, centsPerWinner])));
}

/** What the movements since then have brought the player, by match, oldest first; a loss is negative. */
export function centsByMatch(ledger: Ledger, playerId: string, since = 0): Map<string, number> {
  const results = new Map<string, number>();
  for (const { gameId, cents, at } of ledger.entriesOf(playerId))
    if (gameId !== undefined && at >= since) results.set(gameId, (results.get(gameId) ?? 0) + cents);
  return results;
}
