import { createStore } from 'zustand';
import { api, apiPathSegment } from '../../services/api';
import { readReplyNotices, type ReplyNotice } from './replyNotices';

interface ReplyNotices {
  /** What the player has yet to see, oldest first. */
  waiting: readonly ReplyNotice[];
  add: (news: readonly ReplyNotice[]) => void;
  load: () => Promise<void>;
  /** Also takes back what the player may no longer see. */
  revise: () => Promise<void>;
  closeFirst: () => Promise<void>;
}

async function fetchNotices(): Promise<ReplyNotice[] | null> {
  const reply = await api.get('/social/reply-notices', { silentTransport: true }).catch(() => null);
  return reply && readReplyNotices(reply.data);
}

/** The answers that one player has got. */
export const createReplyNotices = () =>
  createStore<ReplyNotices>((set, get) => {
    /** The server may still list them for a moment. */
    const closed = new Set<string>();
    return {
      waiting: [],
      add: (news) => {
        const { waiting } = get();
        const isNew = ({ id }: ReplyNotice) => !closed.has(id) && !waiting.some((known) => known.id === id);
        const fresh = news.filter(isNew);
        if (fresh.length > 0) set({ waiting: [...waiting, ...fresh] });
      },
      load: async () => get().add((await fetchNotices()) ?? []),
      revise: async () => {
        const notices = await fetchNotices();
        if (notices) set({ waiting: notices.filter(({ id }) => !closed.has(id)) });
      },
      closeFirst: async () => {
        const [first, ...others] = get().waiting;
        if (!first) return;
        closed.add(first.id);
        set({ waiting: others });
        try {
          await api.post(`/social/reply-notices/${apiPathSegment(first.id)}/seen`, undefined, {
            silentTransport: true,
          });
        } catch {
          // The server goes on listing it, so it is shown again.
          closed.delete(first.id);
        }
      },
    };
  });
