import { getItem, setItem } from '../../platform/storage';
import { asList } from '../../utils/readFields';

const keyOf = (playerId: string) =>
  playerId ? (`achievement_celebrations_seen:${playerId}` as const) : 'achievement_celebrations_seen';

/** The achievements that this device has celebrated with a player. */
export async function readSeenCelebrations(playerId: string): Promise<string[]> {
  try {
    return asList(JSON.parse((await getItem(keyOf(playerId))) ?? '[]')).map(String);
  } catch {
    return [];
  }
}

/** The server remembers them, too, so a full storage does no harm. */
export async function addSeenCelebrations(playerId: string, keys: readonly string[]): Promise<void> {
  const seen = new Set([...(await readSeenCelebrations(playerId)), ...keys]);
  await setItem(keyOf(playerId), JSON.stringify([...seen])).catch(() => undefined);
}
