import { getItem, removeItem, setItem } from '../../platform/storage';
import { createIdempotencyKey } from '../../services/idempotencyKeys';
import { serverNow } from '../../store/serverTime';
import { txStatusPill, type WalletTransaction } from '../history/walletHistory';

/** The slower the line, the less the device knows what time it is at the server. */
const CLOCK_TOLERANCE_MS = 60_000;

/** A withdrawal that has gone out, until its outcome is known: the service may have made it without an answer. */
export interface WithdrawalAttempt {
  /** The same amount goes out again under it, and counts once. */
  key: string;
  /** Reais. */
  amount: number;
  /** All that was made before is another one. By the server's clock, in epoch ms. */
  since: number;
}

const latestWithdrawal = (transactions: readonly WalletTransaction[]): number =>
  transactions.find(({ type }) => type === 'WITHDRAWAL')?.createdAt || 0;

const placeOf = (playerId: string) => `@pedravox_withdrawals_${playerId}` as const;

/** What the device had no room for. */
const unstored = new Map<string, readonly WithdrawalAttempt[]>();

/** They outlast the dialog, the page and the app, and other tabs of the browser know them too. */
export async function openAttempts(playerId: string): Promise<readonly WithdrawalAttempt[]> {
  const known = unstored.get(playerId);
  if (known) return known;
  try {
    return JSON.parse((await getItem(placeOf(playerId))) ?? '[]') as WithdrawalAttempt[];
  } catch {
    return [];
  }
}

async function keep(playerId: string, attempts: readonly WithdrawalAttempt[]): Promise<void> {
  const place = placeOf(playerId);
  try {
    await (attempts.length > 0 ? setItem(place, JSON.stringify(attempts)) : removeItem(place));
    unstored.delete(playerId);
  } catch {
    unstored.set(playerId, attempts);
  }
}

/** Kept before it goes out: a page that is closed meanwhile still knows of it. `known` is the history so far. */
export async function beginAttempt(
  playerId: string,
  amount: number,
  known: readonly WalletTransaction[],
): Promise<WithdrawalAttempt> {
  const attempts = await openAttempts(playerId);
  const earlier = attempts.find((attempt) => attempt.amount === amount);
  if (earlier) return earlier;
  const since = Math.max(serverNow() - CLOCK_TOLERANCE_MS, latestWithdrawal(known));
  const attempt = { key: createIdempotencyKey(), amount, since };
  await keep(playerId, [...attempts, attempt]);
  return attempt;
}

export async function endAttempt(playerId: string, { key }: WithdrawalAttempt): Promise<void> {
  const others = (await openAttempts(playerId)).filter((attempt) => attempt.key !== key);
  await keep(playerId, others);
}

export type WithdrawalOutcome = 'made' | 'refused' | 'open';

/** What the history says of it; one that it does not hold may still be on its way. */
export function outcomeOf(
  { amount, since }: WithdrawalAttempt,
  transactions: readonly WalletTransaction[],
): WithdrawalOutcome {
  const withdrawal = transactions.find(
    ({ type, amount: moved, createdAt }) =>
      type === 'WITHDRAWAL' && Math.abs(moved) === amount && createdAt > since,
  );
  if (!withdrawal) return 'open';
  return txStatusPill(withdrawal).isVoid ? 'refused' : 'made';
}
