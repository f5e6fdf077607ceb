import { createECDH } from 'node:crypto';

/** Names the service to the browsers' push services. Browsers subscribe to the public key, and to no other. */
export interface WebPushKeys {
  /** Both in base64url: the uncompressed point, and the number. */
  publicKey: string;
  privateKey: string;
}

export function newWebPushKeys(): WebPushKeys {
  const pair = createECDH('prime256v1');
  pair.generateKeys();
  return { publicKey: pair.getPublicKey('base64url'), privateKey: pair.getPrivateKey('base64url') };
}
