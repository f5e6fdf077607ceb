import { create } from 'zustand';
import type { WaitingInvite } from './waitingInvites';

interface QueueNews {
  /** Payload of "queue:stats". */
  stats: unknown;
  invites: readonly WaitingInvite[];
}

export const NO_NEWS: QueueNews = { stats: null, invites: [] };

/** What the server pushes about those who search a table. */
export const useQueueNewsStore = create<QueueNews>(() => NO_NEWS);
