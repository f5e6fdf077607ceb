import { showAlert } from '../../platform/alertDialog';
import { toast } from '../../store/toast.store';
import type { WalletNotice } from '../withdrawal/withdrawal';

/** What the player must not miss where money is at stake: by toast, and to be answered. */
export function notifyUser({ title, message }: WalletNotice, kind: 'error' | 'info' = 'error'): void {
  toast[kind](message ? `${title}: ${message}` : title);
  showAlert(title, message);
}
