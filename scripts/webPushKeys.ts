import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { newWebPushKeys, type WebPushKeys } from '../backend/push/webPushKeys';

const FILE = path.join(__dirname, '../web-push-keys.json');

/** Made once: whoever has subscribed to them would be lost with others. */
export function webPushKeys(): WebPushKeys {
  if (!existsSync(FILE)) writeFileSync(FILE, JSON.stringify(newWebPushKeys()), { mode: 0o600 });
  return JSON.parse(readFileSync(FILE, 'utf8')) as WebPushKeys;
}
