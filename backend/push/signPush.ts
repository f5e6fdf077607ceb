import { createPrivateKey, sign } from 'node:crypto';
import { settings } from '../settings';
import type { WebPushKeys } from './webPushKeys';

const LIFE_SECONDS = 12 * 60 * 60;

const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url');

function readPrivateKey({ publicKey, privateKey: d }: WebPushKeys) {
  const point = Buffer.from(publicKey, 'base64url');
  const [x, y] = [point.subarray(1, 33), point.subarray(33)].map((part) => part.toString('base64url'));
  return createPrivateKey({ key: { kty: 'EC', crv: 'P-256', x, y, d }, format: 'jwk' });
}

/** Tells a push service who sends (RFC 8292); it takes messages only from whom the browser has subscribed to. */
export function signPush(endpoint: string, keys: WebPushKeys, now: number): string {
  const claims = {
    aud: new URL(endpoint).origin,
    exp: Math.floor(now / 1000) + LIFE_SECONDS,
    sub: `mailto:${settings.pushContact}`,
  };
  const token = `${encode({ typ: 'JWT', alg: 'ES256' })}.${encode(claims)}`;
  const signature = sign('sha256', Buffer.from(token), {
    key: readPrivateKey(keys),
    dsaEncoding: 'ieee-p1363',
  });
  return `vapid t=${token}.${signature.toString('base64url')}, k=${keys.publicKey}`;
}
