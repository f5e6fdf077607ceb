import { create } from 'zustand';
import type { QueueParams } from '../../store/game.store';
import type { FreeQueueBotPhase } from '../model/freeQueueBot';
import type { OpenTable } from './serverQueue';

/** The search for a table that the player sees on screen. */
export interface Search {
  params: QueueParams;
  /** Epoch ms. */
  startedAt: number;
  /** The server has the player in its queue. */
  isAdmitted: boolean;
  /** The player may leave the app, and is called when somebody comes. */
  isInBackground: boolean;
  openTable: OpenTable | null;
  botPhase: FreeQueueBotPhase;
  /** Why the player is not in the queue although the search goes on. */
  error: string | null;
}

export const useSearchStore = create<{ search: Search | null }>(() => ({ search: null }));
