import { create } from 'zustand';

export type BottomNavTab = 'inicio' | 'torneios' | 'social' | 'carteira' | 'perfil';

interface BottomNavState {
  /** The tab that the lobby shows. */
  lobbyTab: BottomNavTab;
  /** The tab that the screen on top belongs to. Screens pass it on as text, so it may name no tab at all. */
  contextTab: string;
  /** Goes up with every press on "Início", also while the lobby shows its home. */
  homeEntryNonce: number;
  setLobbyTab: (tab: BottomNavTab) => void;
  setContextTab: (tab: string) => void;
  bumpHomeEntry: () => void;
}

export const useBottomNavStore = create<BottomNavState>((set) => ({
  lobbyTab: 'inicio',
  // The lobby names its own. A page that begins elsewhere shows what the profile leads to.
  contextTab: 'perfil',
  homeEntryNonce: 0,
  setLobbyTab: (lobbyTab) => set({ lobbyTab }),
  setContextTab: (contextTab) => set({ contextTab }),
  bumpHomeEntry: () => set(({ homeEntryNonce }) => ({ homeEntryNonce: homeEntryNonce + 1 })),
}));
