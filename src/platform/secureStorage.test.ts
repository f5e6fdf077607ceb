import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';

const keyStore = jest.mocked(SecureStore);
const broken = new Error('Could not decrypt');

jest.mock('expo-secure-store', () => ({
  getItemAsync: jest.fn(),
  setItemAsync: jest.fn(),
  deleteItemAsync: jest.fn(),
}));

/** As after a restart. */
function launch() {
  jest.resetModules();
  jest.doMock('expo-secure-store', () => keyStore);
  jest.doMock('@react-native-async-storage/async-storage', () => AsyncStorage);
  return require('./secureStorage') as typeof import('./secureStorage');
}

let kept: string | null;
beforeEach(() => {
  kept = 'old';
  keyStore.getItemAsync.mockImplementation(async () => kept);
  keyStore.setItemAsync.mockImplementation(async (_, value) => void (kept = value));
  keyStore.deleteItemAsync.mockImplementation(async () => void (kept = null));
});

test('a key store that fails for a moment is asked again, and then no more', async () => {
  const { getSecureItem } = launch();
  keyStore.getItemAsync.mockRejectedValueOnce(broken).mockRejectedValueOnce(broken);
  expect(await getSecureItem('access_token')).toBe('old');
  expect(await getSecureItem('access_token')).toBe('old');
  expect(keyStore.getItemAsync).toHaveBeenCalledTimes(3);
});

test('what cannot be written holds until the next start, which finds nothing older', async () => {
  const { getSecureItem, setSecureItem } = launch();
  keyStore.setItemAsync.mockRejectedValue(broken);
  jest.spyOn(AsyncStorage, 'removeItem').mockRejectedValueOnce(broken);
  await setSecureItem('access_token', 'new');
  expect(await getSecureItem('access_token')).toBe('new');
  expect(await launch().getSecureItem('access_token')).toBeNull();
});

test('a slow read does not bring back what was written meanwhile', async () => {
  const { getSecureItem, setSecureItem } = launch();
  const reading = getSecureItem('access_token');
  await setSecureItem('access_token', 'new');
  expect([await reading, await getSecureItem('access_token')]).toEqual(['new', 'new']);
});

test('a key store that never answers holds up neither a sign-in nor a sign-out for good', async () => {
  jest.useFakeTimers();
  const { getSecureItem, removeSecureItem, setSecureItem } = launch();
  keyStore.setItemAsync.mockReturnValue(new Promise(() => undefined));
  keyStore.deleteItemAsync.mockReturnValue(new Promise(() => undefined));
  const written = setSecureItem('access_token', 'new');
  await jest.advanceTimersByTimeAsync(3000);
  await written;
  expect(await getSecureItem('access_token')).toBe('new');
  const removed = expect(removeSecureItem('access_token')).rejects.toThrow('does not answer');
  await jest.advanceTimersByTimeAsync(3000);
  await removed;
  expect(await getSecureItem('access_token')).toBeNull();
  jest.useRealTimers();
});
