import { createDecipheriv, createECDH, hkdfSync, randomBytes } from 'node:crypto';
import { createServer, type IncomingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { BrowserSubscription } from '../push/deliverPush';

export interface ReceivedPush {
  headers: IncomingHttpHeaders;
  message: Record<string, unknown>;
}

interface ReceiverKeys {
  /** All in base64url. */
  publicKey: string;
  privateKey: string;
  auth: string;
}

/** Opens a push message as a browser does, by the standard's own words rather than by ours. */
export function decryptPush(body: Buffer, { publicKey, privateKey, auth }: ReceiverKeys): string {
  const salt = body.subarray(0, 16);
  const senderKey = body.subarray(21, 21 + body[20]);
  const record = body.subarray(21 + body[20]);
  const own = createECDH('prime256v1');
  own.setPrivateKey(privateKey, 'base64url');

  const keyInfo = Buffer.concat([
    Buffer.from('WebPush: info\0'),
    Buffer.from(publicKey, 'base64url'),
    senderKey,
  ]);
  const secret = hkdfSync(
    'sha256',
    own.computeSecret(senderKey),
    Buffer.from(auth, 'base64url'),
    keyInfo,
    32,
  );
  const key = hkdfSync('sha256', Buffer.from(secret), salt, 'Content-Encoding: aes128gcm\0', 16);
  const nonce = hkdfSync('sha256', Buffer.from(secret), salt, 'Content-Encoding: nonce\0', 12);
  const decipher = createDecipheriv('aes-128-gcm', Buffer.from(key), Buffer.from(nonce));
  decipher.setAuthTag(record.subarray(-16));
  const padded = Buffer.concat([decipher.update(record.subarray(0, -16)), decipher.final()]);
  return padded.subarray(0, padded.lastIndexOf(2)).toString();
}

/** Stands in for a browser and the push service behind it. */
export async function openPushReceiver() {
  const pair = createECDH('prime256v1');
  pair.generateKeys();
  const keys: ReceiverKeys = {
    publicKey: pair.getPublicKey('base64url'),
    privateKey: pair.getPrivateKey('base64url'),
    auth: randomBytes(16).toString('base64url'),
  };
  const received: ReceivedPush[] = [];
  const answer = { status: 201 };
  const server = createServer((request, response) => {
    const parts: Buffer[] = [];
    request.on('data', (part: Buffer) => parts.push(part));
    request.on('end', () => {
      const message = JSON.parse(decryptPush(Buffer.concat(parts), keys)) as Record<string, unknown>;
      received.push({ headers: request.headers, message });
      response.writeHead(answer.status).end();
    });
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));

  const subscription: BrowserSubscription = {
    endpoint: `http://127.0.0.1:${(server.address() as AddressInfo).port}/push/${randomBytes(8).toString('hex')}`,
    keys: { p256dh: keys.publicKey, auth: keys.auth },
  };
  return {
    subscription,
    received,
    /** What the push service says to the next messages. */
    answerWith: (status: number) => void (answer.status = status),
    close: () => new Promise((resolve) => server.close(resolve)),
  };
}
