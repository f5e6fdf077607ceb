import { getRandomBytes, randomUUID } from 'expo-crypto';

export const randomUuid = (): string | null => randomUUID();

export const randomBytes = (count: number): Uint8Array => getRandomBytes(count);
