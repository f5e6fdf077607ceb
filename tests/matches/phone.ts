import { randomBytes, randomUUID } from 'node:crypto';

const plain = new Map<string, string>();
const secure = new Map<string, string>();

/** Stands in for every package that needs a phone: an app that stays in the foreground and has no screens. */
module.exports = {
  AppState: { currentState: 'active', addEventListener: () => ({ remove: () => undefined }) },
  Platform: { OS: 'android' },
  requireOptionalNativeModule: () => null,
  // It has no notifications.
  isRunningInExpoGo: () => true,
  // No tile has to fly: nobody sees it.
  AccessibilityInfo: {
    isReduceMotionEnabled: async () => true,
    addEventListener: () => ({ remove: () => undefined }),
  },
  StyleSheet: { create: (styles: object) => styles },
  Dimensions: { get: () => ({ width: 360, height: 740 }) },
  createNavigationContainerRef: () => ({ isReady: () => false }),

  getItem: async (key: string) => plain.get(key) ?? null,
  setItem: async (key: string, value: string) => void plain.set(key, value),
  removeItem: async (key: string) => void plain.delete(key),
  getAllKeys: async () => [...plain.keys()],

  getItemAsync: async (key: string) => secure.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => void secure.set(key, value),
  deleteItemAsync: async (key: string) => void secure.delete(key),

  randomUUID,
  getRandomBytes: randomBytes,
};
