import { create } from 'zustand';
import type { QueueParams } from '../../store/game.store';
import type { FreeQueueBotPhase } from '../model/freeQueueBot';

/** The search for a table that the player sees on screen. */
export interface Search {
  params: QueueParams;
  /** Epoch ms. */
  startedAt: number;
  /** The server has the player in its queue. */
  isAdmitted: boolean;
  /** Other players are being called to a table that stays open until then. */
  openTable: { betAmount: number; expiresAt: number } | null;
  botPhase: FreeQueueBotPhase;
  /** Why the player is not in the queue although the search goes on. */
  error: string | null;
}

export const useSearchStore = create<{ search: Search | null }>(() => ({ search: null }));
