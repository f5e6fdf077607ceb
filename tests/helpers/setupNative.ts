jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

jest.mock('expo-secure-store', () => {
  const values = new Map<string, string>();
  return {
    getItemAsync: async (key: string) => values.get(key) ?? null,
    setItemAsync: async (key: string, value: string) => void values.set(key, value),
    deleteItemAsync: async (key: string) => void values.delete(key),
  };
});

// Silence: what sounds is seen at the players that the tests hand out themselves.
jest.mock('expo-audio', () => ({
  createAudioPlayer: () => ({
    currentStatus: { isLoaded: true, currentTime: 0 },
    play: () => undefined,
    pause: () => undefined,
    seekTo: async () => undefined,
    remove: () => undefined,
    release: () => undefined,
  }),
  preload: async () => undefined,
  setAudioModeAsync: async () => undefined,
}));

// Tests press faster than any finger. Those of the guard itself take the mock away.
jest.mock('../../src/theme/dialogs/useTapGuard', () => ({ useTapGuard: () => ({}) }));
