import { openUrl } from '../../platform/openUrl';
import { shareText } from '../../platform/share';

/** By the share sheet, else by the app itself. Rejects when the phone has neither. */
export const shareWhatsApp = (message: string): Promise<void> =>
  shareText(message).catch(() => openUrl(`whatsapp://send?text=${encodeURIComponent(message)}`));
