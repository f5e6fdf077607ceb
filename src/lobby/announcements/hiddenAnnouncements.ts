import { getItem, setItem } from '../../platform/storage';
import { asList } from '../../utils/readFields';

const HIDDEN_KEY = 'announcements_hidden_forever';

/** Holds while the app runs, even when the storage fails. */
const hidden = new Set<string>();
let lastWrite: Promise<unknown> = Promise.resolve();

/** The ids that the player wants to see no more. */
export async function loadHiddenAnnouncements(): Promise<ReadonlySet<string>> {
  try {
    const stored: unknown = JSON.parse((await getItem(HIDDEN_KEY)) ?? '[]');
    asList(stored).forEach((id) => hidden.add(String(id)));
  } catch {
    // Unreadable, it counts as empty.
  }
  return hidden;
}

/** One write after another: each also holds what was stored before. */
export function hideAnnouncementForever(id: string): void {
  hidden.add(id);
  lastWrite = lastWrite
    .then(loadHiddenAnnouncements)
    .then((ids) => setItem(HIDDEN_KEY, JSON.stringify([...ids])))
    .catch(() => undefined);
}
