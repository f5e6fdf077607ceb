import type { StorageKey } from './storageKeys';

/** What the browser does not keep, because it blocks site data or has no room left: the page remembers it. */
const memory = new Map<string, string>();

/** A browser that blocks site data throws on every touch of localStorage. */
function browserStorage(): Storage | null {
  try {
    return window.localStorage;
  } catch {
    return null;
  }
}

export const getItem = async (key: StorageKey): Promise<string | null> =>
  memory.get(key) ?? browserStorage()?.getItem(key) ?? null;

export async function setItem(key: StorageKey, value: string): Promise<void> {
  try {
    window.localStorage.setItem(key, value);
    memory.delete(key);
  } catch {
    // The old value would come back with the next visit.
    browserStorage()?.removeItem(key);
    memory.set(key, value);
  }
}

export async function removeItem(key: StorageKey): Promise<void> {
  memory.delete(key);
  browserStorage()?.removeItem(key);
}

export const getAllKeys = async (): Promise<readonly string[]> => [
  ...new Set([...Object.keys(browserStorage() ?? {}), ...memory.keys()]),
];

export function subscribeForeignWrites(key: StorageKey, listener: () => void): void {
  window.addEventListener('storage', (event) => {
    if (event.key === key) listener();
  });
}
