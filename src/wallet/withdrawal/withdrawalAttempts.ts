import { getItem, removeItem, setItem } from '../../platform/storage';
import { createIdempotencyKey } from '../../services/idempotencyKeys';
import { serverNow } from '../../store/serverTime';
import { txStatusPill, type WalletTransaction } from '../history/walletHistory';

/** Between the server's clock and what the device makes of it. */
const CLOCK_TOLERANCE_MS = 3000;

/** A withdrawal that has gone out, until its outcome is known: the service may have made it without an answer. */
export interface WithdrawalAttempt {
  /** The same amount goes out again under it, and counts once. */
  key: string;
  /** Reais. */
  amount: number;
  /** By the server's clock, in epoch ms. */
  askedAt: number;
}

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

/** Kept before it goes out: a page that is closed meanwhile still knows of it. */
export async function beginAttempt(playerId: string, amount: number): Promise<WithdrawalAttempt> {
  const attempts = await openAttempts(playerId);
  const earlier = attempts.find((attempt) => attempt.amount === amount);
  if (earlier) return earlier;
  const attempt = { key: createIdempotencyKey(), amount, askedAt: serverNow() };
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
  { amount, askedAt }: WithdrawalAttempt,
  transactions: readonly WalletTransaction[],
): WithdrawalOutcome {
  const withdrawal = transactions.find(
    ({ type, amount: moved, createdAt }) =>
      type === 'WITHDRAWAL' && Math.abs(moved) === amount && createdAt > askedAt - CLOCK_TOLERANCE_MS,
  );
  if (!withdrawal) return 'open';
  return txStatusPill(withdrawal).isVoid ? 'refused' : 'made';
}
