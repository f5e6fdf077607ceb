import { api } from '../../services/api';
import { getApiErrorCode, mayHaveActed } from '../../services/apiErrors';
import { isAboutAttempt } from '../../services/keptAttempts';
import { signedInUserId } from '../../store/auth.store';
import { asRecord } from '../../utils/readFields';
import { askHistory } from '../history/askHistory';
import type { WalletTransaction } from '../history/walletHistory';
import { beginAttempt, endAttempt, outcomeOf, type WithdrawalOutcome } from './withdrawalAttempts';

const PENDING_CODE = 'WITHDRAWAL_PENDING_RECONCILE';

const isUncertain = (failure: unknown): boolean =>
  mayHaveActed(failure) || getApiErrorCode(failure) === PENDING_CODE;

interface WithdrawalRequest {
  /** Reais. */
  amount: number;
  pixKey: string;
  pin: string;
}

/**
 * Asks for the money, and without an answer the history, what has become of it. `known` is that history so far; `hear`
 * gets each reply. Throws what the service has against it.
 */
export async function requestWithdrawal(
  request: WithdrawalRequest,
  known: readonly WalletTransaction[],
  hear: (reply: unknown) => void,
): Promise<WithdrawalOutcome | 'accepted'> {
  const playerId = signedInUserId();
  const attempt = await beginAttempt(playerId, request.amount, known);
  try {
    const { data } = await api.post('/wallet/withdraw', request, {
      headers: { 'Idempotency-Key': attempt.key },
      tellsOwnErrors: true,
    });
    hear(data);
    await endAttempt(playerId, attempt);
    return 'accepted';
  } catch (failure) {
    hear(asRecord(asRecord(failure).response).data);
    if (!isUncertain(failure)) {
      if (isAboutAttempt(failure)) await endAttempt(playerId, attempt);
      throw failure;
    }
    const outcome = outcomeOf(attempt, await askHistory());
    if (outcome !== 'open') await endAttempt(playerId, attempt);
    return outcome;
  }
}
