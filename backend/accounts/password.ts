import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import { whenFree } from '../slowWork';

const derive = promisify(scrypt) as (password: string, salt: Buffer, length: number) => Promise<Buffer>;
const KEY_BYTES = 32;

export interface PasswordHash {
  salt: Buffer;
  key: Buffer;
}

export async function hashPassword(password: string): Promise<PasswordHash> {
  const salt = randomBytes(16);
  return { salt, key: await whenFree(() => derive(password, salt, KEY_BYTES)) };
}

/** Who has shown before to be the owner does not wait for strangers. */
export async function passwordMatches(
  password: string,
  { salt, key }: PasswordHash,
  isOwner: boolean,
): Promise<boolean> {
  return timingSafeEqual(await whenFree(() => derive(password, salt, KEY_BYTES), isOwner), key);
}
