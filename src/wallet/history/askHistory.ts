import { api } from '../../services/api';
import { readTransactions, type WalletTransaction } from './walletHistory';

/**
 * What has become of a request whose answer got lost; nothing without an answer. The screen's own question is dropped
 * when the balance brings news, or the player leaves.
 */
export async function askHistory(): Promise<readonly WalletTransaction[]> {
  try {
    const { data } = await api.get('/wallet', { tellsOwnErrors: true });
    return readTransactions(data);
  } catch {
    return [];
  }
}
