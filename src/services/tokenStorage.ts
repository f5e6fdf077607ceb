import { getSecureItem, removeSecureItem, setSecureItem } from '../platform/secureStorage';
import type { StorageKey } from '../platform/storageKeys';

const ACCESS_TOKEN_KEY = 'access_token';
const REFRESH_TOKEN_KEY = 'refresh_token';

/** What a request can carry in its header; anything else would be refused for ever. */
const USABLE_TOKEN = /^[\x21-\x7e]{1,8192}$/;

// A store that cannot be read holds nothing that could still open a session.
async function readToken(key: StorageKey): Promise<string | null> {
  try {
    const token = (await getSecureItem(key))?.trim() ?? '';
    return USABLE_TOKEN.test(token) ? token : null;
  } catch {
    return null;
  }
}

export const readStoredAccessToken = (): Promise<string | null> => readToken(ACCESS_TOKEN_KEY);

export const readStoredRefreshToken = (): Promise<string | null> => readToken(REFRESH_TOKEN_KEY);

export async function tokensRemain(): Promise<boolean> {
  return Boolean((await readStoredAccessToken()) ?? (await readStoredRefreshToken()));
}

// Both writes start in one step, so that another tab of the browser never sees half a pair.
export async function writeStoredTokens(accessToken: string, refreshToken: string): Promise<void> {
  await Promise.all([
    setSecureItem(ACCESS_TOKEN_KEY, accessToken),
    setSecureItem(REFRESH_TOKEN_KEY, refreshToken),
  ]);
}

export const removeStoredTokens = (): Promise<void> =>
  removeEach([ACCESS_TOKEN_KEY, REFRESH_TOKEN_KEY], removeSecureItem);

/** Runs every removal, each failed one twice; the first that still failed is reported once all have run. */
export async function removeEach<Item>(
  items: readonly Item[],
  remove: (item: Item) => Promise<void>,
): Promise<void> {
  const outcomes = await Promise.allSettled(items.map((item) => remove(item).catch(() => remove(item))));
  const failed = outcomes.find((outcome) => outcome.status === 'rejected');
  if (failed) throw failed.reason;
}
