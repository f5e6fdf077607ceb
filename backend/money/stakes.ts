import { settings } from '../settings';
import type { Ledger } from './ledger';

/** What a match costs and who pays; its id keeps every movement from happening twice. */
export interface Stakes {
  gameId: string;
  playerIds: readonly string[];
  /** Of each player. */
  cents: number;
}

export interface Prizes {
  poolCents: number;
  centsPerWinner: number;
}

/** The purse of the service itself. */
export const HOUSE_ID = 'house';

function book(ledger: Ledger, { gameId }: Stakes, playerId: string, cents: number, reason: string): void {
  if (cents !== 0) ledger.book({ playerId, purse: 'real', cents, reason }, `${reason}:${gameId}`);
}

/** All pay, or nobody does: false when one of them cannot. */
export function takeEntries(ledger: Ledger, stakes: Stakes): boolean {
  const { playerIds, cents } = stakes;
  if (playerIds.some((id) => ledger.balanceCents(id, 'real') < cents)) return false;
  for (const id of playerIds) book(ledger, stakes, id, -cents, 'entry fee');
  return true;
}

export function refundEntries(ledger: Ledger, stakes: Stakes): void {
  for (const id of stakes.playerIds) book(ledger, stakes, id, stakes.cents, 'entry refund');
}

/** What cannot be shared out in whole cents stays with the house, as its edge does. */
export function payPrizes(ledger: Ledger, stakes: Stakes, winnerIds: readonly string[]): Prizes {
  const entries = stakes.cents * stakes.playerIds.length;
  const shares = (entries * (100 - settings.houseEdgePercent)) / 100 / winnerIds.length;
  const centsPerWinner = Math.floor(shares);
  const poolCents = centsPerWinner * winnerIds.length;
  for (const id of winnerIds) book(ledger, stakes, id, centsPerWinner, 'prize');
  book(ledger, stakes, HOUSE_ID, entries - poolCents, 'house edge');
  return { poolCents, centsPerWinner };
}
