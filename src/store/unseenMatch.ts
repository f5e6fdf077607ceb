import { getItem, removeItem, setItem } from '../platform/storage';
import { signedInUserId } from './auth.store';

const UNSEEN_MATCH_KEY = 'unseen_match';

/** The match that the player is in, until they know how it went: it can end while the app starts anew. */
export const rememberMatch = (gameId: string): Promise<void> =>
  setItem(UNSEEN_MATCH_KEY, `${signedInUserId()} ${gameId}`).catch(() => undefined);

export const forgetMatch = (): Promise<void> => removeItem(UNSEEN_MATCH_KEY).catch(() => undefined);

/** Null when nothing is left to be seen, or it is another player's. */
export async function readUnseenMatch(): Promise<string | null> {
  const [userId, gameId] = (await getItem(UNSEEN_MATCH_KEY).catch(() => null))?.split(' ') ?? [];
  return gameId && userId === signedInUserId() ? gameId : null;
}
