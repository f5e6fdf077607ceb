import AsyncStorage from '@react-native-async-storage/async-storage';

export const getItem = (key: string): Promise<string | null> => AsyncStorage.getItem(key);

export const setItem = (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value);

export const removeItem = (key: string): Promise<void> => AsyncStorage.removeItem(key);

export const getAllKeys = (): Promise<readonly string[]> => AsyncStorage.getAllKeys();

/** Hears of what others write; only a browser runs the app more than once. */
export const subscribeForeignWrites = (_key: string, _listener: () => void): void => undefined;
