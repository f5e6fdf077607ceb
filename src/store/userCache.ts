import { getItem, removeItem, setItem, subscribeForeignWrites } from '../platform/storage';
import type { UserRecord } from './userRecord';

const USER_CACHE_KEY = 'auth_user_cache';

const CACHED_FIELDS = [
  'id',
  'name',
  'nickname',
  'cpf_verified',
  'phone_verified',
  'email_verified',
  'canPlayFree',
  'kyc_document_status',
  'has_password',
  'has_withdraw_pin',
  'withdraw_pin_required',
  'profile_complete',
  'credentials_required',
  'nickname_change_required',
  'self_exclusion_restricted',
  'self_excluded_until',
  'self_exclusion_message',
  'account_status',
  'withdraw_blocked_until',
] as const satisfies readonly (keyof UserRecord)[];

/** What the device remembers of the player: no money, no contact data, no picture. */
export type PublicUserCache = Pick<UserRecord, (typeof CACHED_FIELDS)[number]>;

export function toPublicUserCache(user: Partial<UserRecord> | null | undefined): PublicUserCache | null {
  if (typeof user?.id !== 'string' || !user.id) return null;
  const kept = CACHED_FIELDS.filter((field) => user[field] !== undefined);
  return {
    ...(Object.fromEntries(kept.map((field) => [field, user[field]])) as unknown as PublicUserCache),
    cpf_verified: Boolean(user.cpf_verified),
    phone_verified: Boolean(user.phone_verified),
  };
}

export async function readUserCache(): Promise<PublicUserCache | null> {
  try {
    return toPublicUserCache(JSON.parse((await getItem(USER_CACHE_KEY)) ?? 'null'));
  } catch {
    return null;
  }
}

export const readCachedUserId = async (): Promise<string | null> => (await readUserCache())?.id ?? null;

export async function writeUserCache(user: Partial<UserRecord> | null | undefined): Promise<void> {
  const cache = toPublicUserCache(user);
  if (cache) await setItem(USER_CACHE_KEY, JSON.stringify(cache));
}

/** Another tab of the browser has signed out, or signed another player in. */
export const subscribeForeignSessions = (listener: () => void): void =>
  subscribeForeignWrites(USER_CACHE_KEY, listener);

export const removeUserCache = (): Promise<void> => removeItem(USER_CACHE_KEY);
