import { showAlert } from '../../platform/alertDialog';
import type { WalletNotice } from '../withdrawal/withdrawal';

/** What the player must not miss where money is at stake. */
export const notifyUser = ({ title, message }: WalletNotice): void => showAlert(title, message);
