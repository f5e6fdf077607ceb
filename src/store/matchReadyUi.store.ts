import { create } from 'zustand';

interface MatchReadyUiState {
  /** A tournament table calls the player: every other overlay stays out of the way. */
  blocksOverlays: boolean;
  setBlocksOverlays: (blocks: boolean) => void;
}

export const useMatchReadyUiStore = create<MatchReadyUiState>((set) => ({
  blocksOverlays: false,
  setBlocksOverlays: (blocksOverlays) => set({ blocksOverlays }),
}));
