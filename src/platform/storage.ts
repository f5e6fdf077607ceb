import AsyncStorage from '@react-native-async-storage/async-storage';
import type { StorageKey } from './storageKeys';

export const getItem = (key: StorageKey): Promise<string | null> => AsyncStorage.getItem(key);

export const setItem = (key: StorageKey, value: string): Promise<void> => AsyncStorage.setItem(key, value);

export const removeItem = (key: StorageKey): Promise<void> => AsyncStorage.removeItem(key);

export const getAllKeys = (): Promise<readonly string[]> => AsyncStorage.getAllKeys();

/** Hears of what others write; only a browser runs the app more than once. */
export const subscribeForeignWrites = (_key: StorageKey, _listener: () => void): void => undefined;
