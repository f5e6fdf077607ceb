import { create } from 'zustand';

export const ROOMS_LOCKED_CODE = 'ROOMS_LOCKED';

export const ROOMS_LOCKED_NOTICE =
  'Atualização em andamento: As salas estão temporariamente fechadas para novas partidas. Voltaremos em breve!';

interface RoomsLockState {
  locked: boolean;
  /** Rises with every news and every question, so that an answer counts only while nothing newer is known. */
  epoch: number;
  setLocked: (locked: boolean) => void;
  markRoomsLocked: () => void;
  /** The epoch to hand in with the answer. */
  beginStatusRead: () => number;
  applyStatusRead: (epoch: number, locked: boolean) => void;
}

/** During maintenance the service closes all rooms to new matches. */
export const useRoomsLockStore = create<RoomsLockState>((set, get) => {
  const setLocked = (locked: boolean) => set({ locked, epoch: get().epoch + 1 });
  return {
    locked: false,
    epoch: 0,
    setLocked,
    markRoomsLocked: () => setLocked(true),
    beginStatusRead: () => {
      set({ epoch: get().epoch + 1 });
      return get().epoch;
    },
    applyStatusRead: (epoch, locked) => {
      if (epoch === get().epoch) set({ locked });
    },
  };
});
