import { createCipheriv, createECDH, hkdfSync, randomBytes } from 'node:crypto';

/** Of a browser's subscription, in base64url: only this browser can read what is sent to it. */
export interface BrowserKeys {
  p256dh: string;
  auth: string;
}

/** One record holds the whole message; push services take no more. */
const RECORD_BYTES = 4096;
const LAST_RECORD = Buffer.of(2);

const derive = (secret: Buffer, salt: Buffer, info: (Buffer | string)[], length: number) =>
  Buffer.from(hkdfSync('sha256', secret, salt, Buffer.concat(info.map((part) => Buffer.from(part))), length));

/** The body of a push message (RFC 8291, in the coding of RFC 8188). */
export function encryptPush(message: string, { p256dh, auth }: BrowserKeys): Buffer {
  const browserKey = Buffer.from(p256dh, 'base64url');
  const own = createECDH('prime256v1');
  const ownKey = own.generateKeys();
  const shared = own.computeSecret(browserKey);
  const secret = derive(shared, Buffer.from(auth, 'base64url'), ['WebPush: info\0', browserKey, ownKey], 32);

  const salt = randomBytes(16);
  const key = derive(secret, salt, ['Content-Encoding: aes128gcm\0'], 16);
  const nonce = derive(secret, salt, ['Content-Encoding: nonce\0'], 12);
  const cipher = createCipheriv('aes-128-gcm', key, nonce);
  const record = [
    cipher.update(message, 'utf8'),
    cipher.update(LAST_RECORD),
    cipher.final(),
    cipher.getAuthTag(),
  ];

  const sizes = Buffer.alloc(5);
  sizes.writeUInt32BE(RECORD_BYTES);
  sizes.writeUInt8(ownKey.length, 4);
  return Buffer.concat([salt, sizes, ownKey, ...record]);
}
