import { createIdempotencyKey } from '../../services/idempotencyKeys';
import { keptAttempts, type Attempt } from '../../services/keptAttempts';
import { serverNow } from '../../store/serverTime';
import { txStatusPill, type WalletTransaction } from '../history/walletHistory';

/** The slower the line, the less the device knows what time it is at the server. */
const CLOCK_TOLERANCE_MS = 60_000;

export interface WithdrawalAttempt extends Attempt {
  /** Reais. */
  amount: number;
  /** All that was made before is another one. By the server's clock, in epoch ms. */
  since: number;
}

const latestWithdrawal = (transactions: readonly WalletTransaction[]): number =>
  transactions.find(({ type }) => type === 'WITHDRAWAL')?.createdAt || 0;

const attempts = keptAttempts<WithdrawalAttempt>('withdrawals');
export const { open: openAttempts, end: endAttempt } = attempts;

/** `known` is the history so far. */
export const beginAttempt = (playerId: string, amount: number, known: readonly WalletTransaction[]) =>
  attempts.begin(
    playerId,
    {
      key: createIdempotencyKey(),
      amount,
      since: Math.max(serverNow() - CLOCK_TOLERANCE_MS, latestWithdrawal(known)),
    },
    (earlier) => earlier.amount === amount,
  );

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
