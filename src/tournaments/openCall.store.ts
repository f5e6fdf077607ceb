import { create } from 'zustand';

interface OpenCall {
  gameId: string;
  /** Epoch ms of the device's clock. */
  deadline: number;
  /** Says that the player comes. False when that could not be said, or came too late. */
  accept: () => Promise<boolean>;
}

/** The table of a tournament that waits for the player. While they play elsewhere, that table shows the call itself. */
export const useOpenCallStore = create<{ call: OpenCall | null }>(() => ({ call: null }));
