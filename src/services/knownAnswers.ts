import { signedInUserId, useAuthStore } from '../store/auth.store';

const MOST = 50;

type Read<Data> = (reply: unknown, askedAtMs: number) => Data | null;

interface Entry {
  path: string;
  /** Two screens may read one path in two ways. */
  read: unknown;
  data: unknown;
}

export interface KnownAnswer<Data> {
  recall: () => Data | null;
  keep: (data: Data | null) => void;
}

/** What screens of the signed-in player have read, the latest last. In memory alone. */
let entries: Entry[] = [];
useAuthStore.subscribe(({ user }, { user: before }) => {
  if (user?.id !== before?.id) entries = [];
});

/** The place where a screen leaves what it has read for its next visit. */
export function knownAnswer<Data>(playerId: string, path: string, read: Read<Data>): KnownAnswer<Data> {
  const isThis = (entry: Entry) => entry.path === path && entry.read === read;
  return {
    recall: () => (entries.find(isThis)?.data as Data | undefined) ?? null,
    keep(data) {
      if (signedInUserId() !== playerId) return;
      entries = entries.filter((entry) => !isThis(entry));
      if (data !== null) entries = [...entries, { path, read, data }].slice(-MOST);
    },
  };
}
