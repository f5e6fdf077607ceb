import { createHmac, randomBytes } from 'node:crypto';

const secret = randomBytes(32);

/** Tells whether a request comes again. It may hold a password, so it is not kept itself. */
export const fingerprint = (content: unknown): string =>
  createHmac('sha256', secret).update(JSON.stringify(content)).digest('base64');
