import * as SecureStore from 'expo-secure-store';
import { getItem, removeItem } from './storage';

/** Installations from before the secure store left their values in the plain one: they are moved on first read. */
export async function getSecureItem(key: string): Promise<string | null> {
  const value = await SecureStore.getItemAsync(key);
  if (value !== null) return value;
  const plain = await getItem(key);
  if (plain !== null) await setSecureItem(key, plain);
  return plain;
}

// A plain copy that stays behind would bring an ended session back to life.
export async function setSecureItem(key: string, value: string): Promise<void> {
  await SecureStore.setItemAsync(key, value);
  await removeItem(key);
}

export async function removeSecureItem(key: string): Promise<void> {
  await SecureStore.deleteItemAsync(key);
  await removeItem(key);
}
