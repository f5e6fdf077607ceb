import { getItem, removeItem, setItem } from '../../platform/storage';
import { asRecord, asText } from '../../utils/readFields';

/** The token of this device, and the player for whom the server knows it. */
export interface NativePushBinding {
  userId: string;
  token: string;
}

const TOKEN_KEY = 'native_expo_push_token';
const USER_KEY = 'native_expo_push_user_id';
const PENDING_KEY = 'native_expo_push_pending_detach';

export async function readPushBinding(): Promise<Partial<NativePushBinding>> {
  const [token, userId] = await Promise.all([getItem(TOKEN_KEY), getItem(USER_KEY)]);
  return { ...(token && { token }), ...(userId && { userId }) };
}

export async function storePushBinding({ userId, token }: NativePushBinding): Promise<void> {
  await Promise.all([setItem(TOKEN_KEY, token), setItem(USER_KEY, userId)]);
}

export async function removePushBinding(): Promise<void> {
  await Promise.all([removeItem(TOKEN_KEY), removeItem(USER_KEY)]);
}

/** What the server has yet to forget, because it could not be told. */
export async function readPendingDetach(): Promise<NativePushBinding | null> {
  try {
    const { userId, token } = asRecord(JSON.parse((await getItem(PENDING_KEY)) ?? 'null'));
    return asText(userId) && asText(token) ? { userId: String(userId), token: String(token) } : null;
  } catch {
    return null;
  }
}

export const storePendingDetach = ({ userId, token }: NativePushBinding): Promise<void> =>
  setItem(PENDING_KEY, JSON.stringify({ userId, token }));

export const removePendingDetach = (): Promise<void> => removeItem(PENDING_KEY);
