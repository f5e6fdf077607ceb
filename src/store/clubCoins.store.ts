import { create } from 'zustand';
import { useAuthStore } from './auth.store';

interface ClubCoinsState {
  /** What the player has; null until it is known. */
  balance: number | null;
  setBalance: (balance: number) => void;
}

/** The top bar shows them on most screens, and many of those bring news of them. */
export const useClubCoinsStore = create<ClubCoinsState>((set) => ({
  balance: null,
  setBalance: (balance) => set({ balance }),
}));

// They may come before the profile of who has just signed in.
useAuthStore.subscribe(({ user }, { user: former }) => {
  if (former && user?.id !== former.id) useClubCoinsStore.setState({ balance: null });
});
