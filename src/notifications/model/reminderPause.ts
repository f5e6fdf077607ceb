import { getItem, setItem } from '../../platform/storage';

const KEY = '@pedravox_push_reminder_last_shown';
const PAUSE_MS = 72 * 60 * 60 * 1000;

/** Players who have answered are left alone for three days. */
export async function shouldOfferPushReminder(): Promise<boolean> {
  const last = Number(await getItem(KEY));
  return !last || Date.now() - last >= PAUSE_MS;
}

export const markPushReminderShown = (): Promise<void> => setItem(KEY, String(Date.now()));
