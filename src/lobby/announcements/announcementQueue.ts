import { createStore } from 'zustand';
import type { Announcement } from './readAnnouncements';

interface AnnouncementQueue {
  /** The first one is shown. */
  waiting: readonly Announcement[];
  add: (fetched: readonly Announcement[], hidden: ReadonlySet<string>) => void;
  /** Says whether it is the first time since the app started. */
  noteShown: (id: string) => boolean;
  closeFirst: () => void;
  /** What is not persistent may come again. */
  startAnew: () => void;
}

const shownSinceStart = new Set<string>();

/** The announcements of one lobby, for as long as it stands. */
export const createAnnouncementQueue = () =>
  createStore<AnnouncementQueue>((set, get) => {
    const shownHere = new Set<string>();
    return {
      waiting: [],
      add: (fetched, hidden) => {
        const waiting = [...get().waiting];
        for (const announcement of fetched) {
          const { id, isPersistent } = announcement;
          const shown = isPersistent ? shownSinceStart : shownHere;
          if (!hidden.has(id) && !shown.has(id) && !waiting.some((held) => held.id === id))
            waiting.push(announcement);
        }
        set({ waiting });
      },
      noteShown: (id) => {
        const isNew = !shownSinceStart.has(id);
        shownSinceStart.add(id);
        shownHere.add(id);
        return isNew;
      },
      closeFirst: () => set({ waiting: get().waiting.slice(1) }),
      startAnew: () => shownHere.clear(),
    };
  });
