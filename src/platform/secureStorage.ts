import * as SecureStore from 'expo-secure-store';
import { getItem, removeItem } from './storage';
import type { StorageKey } from './storageKeys';

const READ_TRIES = 3;
const READ_PAUSE_MS = 150;
const WRITE_LIMIT_MS = 3000;

/** What was read or written. Nobody else writes there, and the system's key store is slow and fails at times. */
const held = new Map<string, string | null>();

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Some key stores never answer. Requests and sign-outs wait for what is written, and must go on. */
function answerInTime(answer: Promise<void>): Promise<void> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(reject, WRITE_LIMIT_MS, new Error('The key store does not answer'));
    answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

async function readKeyStore(key: StorageKey): Promise<string | null> {
  for (let tries = 1; ; tries += 1) {
    try {
      return await SecureStore.getItemAsync(key);
    } catch (failure) {
      if (tries === READ_TRIES) throw failure;
      await wait(READ_PAUSE_MS);
    }
  }
}

/** Installations from before the secure store left their values in the plain one: they are moved on first read. */
async function readOrMove(key: StorageKey): Promise<string | null> {
  const value = await readKeyStore(key);
  if (value !== null) return value;
  const plain = await getItem(key);
  if (plain !== null && !held.has(key)) await setSecureItem(key, plain);
  return plain;
}

export async function getSecureItem(key: StorageKey): Promise<string | null> {
  if (!held.has(key)) {
    const value = await readOrMove(key);
    // What was written meanwhile is newer.
    if (!held.has(key)) held.set(key, value);
  }
  return held.get(key) ?? null;
}

/**
 * Holds for as long as the app runs, whatever the device does: at worst the next start finds nothing. It must not
 * find the value before this one, nor a plain copy, which would bring an ended session back to life.
 */
export async function setSecureItem(key: StorageKey, value: string): Promise<void> {
  held.set(key, value);
  const written = SecureStore.setItemAsync(key, value).catch(() => SecureStore.deleteItemAsync(key));
  await answerInTime(written).catch(() => undefined);
  await removeItem(key).catch(() => undefined);
}

export async function removeSecureItem(key: StorageKey): Promise<void> {
  held.set(key, null);
  await answerInTime(SecureStore.deleteItemAsync(key));
  await removeItem(key);
}
