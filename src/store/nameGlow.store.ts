import { create } from 'zustand';
import { useAuthStore } from './auth.store';

interface NameGlow {
  /** What the signed-in player has put on the name; null for none. */
  color: string | null;
}

const NONE: NameGlow = { color: null };

export const useNameGlowStore = create<NameGlow>(() => NONE);

useAuthStore.subscribe(({ user }, { user: former }) => {
  if (former && user?.id !== former.id) useNameGlowStore.setState(NONE);
});
