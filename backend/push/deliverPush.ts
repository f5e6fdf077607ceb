import { encryptPush, type BrowserKeys } from './encryptPush';
import { signPush } from './signPush';
import type { WebPushKeys } from './webPushKeys';

/** As a browser gives it: where its push service takes messages for it. */
export interface BrowserSubscription {
  endpoint: string;
  keys: BrowserKeys;
}

interface Delivery {
  message: object;
  lifeSeconds: number;
  keys: WebPushKeys;
  now: number;
}

const TIMEOUT_MS = 10_000;
const GONE = [404, 410];

/** False when the browser has given up the subscription. Whatever else fails is one message lost. */
export async function deliverPush(
  { endpoint, keys: browserKeys }: BrowserSubscription,
  { message, lifeSeconds, keys, now }: Delivery,
): Promise<boolean> {
  try {
    const { status } = await fetch(endpoint, {
      method: 'POST',
      headers: {
        authorization: signPush(endpoint, keys, now),
        'content-encoding': 'aes128gcm',
        'content-type': 'application/octet-stream',
        ttl: String(lifeSeconds),
        urgency: 'high',
      },
      body: new Uint8Array(encryptPush(JSON.stringify(message), browserKeys)),
      redirect: 'error',
      signal: AbortSignal.timeout(TIMEOUT_MS),
    });
    return !GONE.includes(status);
  } catch {
    return true;
  }
}
