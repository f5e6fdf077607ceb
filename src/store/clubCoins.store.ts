import { create } from 'zustand';
import { api } from '../services/api';
import { asFinite, asRecord, asText } from '../utils/readFields';
import { useAuthStore } from './auth.store';
import { useNameGlowStore } from './nameGlow.store';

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

/** Rejects without an answer. */
export async function refreshClubBalance(signal: AbortSignal): Promise<void> {
  const { data } = await api.get('/cosmetics/balance', { signal, tellsOwnErrors: true });
  if (signal.aborted) return;
  const { balance, nameGlow } = asRecord(data);
  const coins = asFinite(balance);
  if (coins !== undefined) useClubCoinsStore.setState({ balance: coins });
  useNameGlowStore.setState({ color: asText(nameGlow) ?? null });
}

// They may come before the profile of who has just signed in.
useAuthStore.subscribe(({ user }, { user: former }) => {
  if (former && user?.id !== former.id) useClubCoinsStore.setState({ balance: null });
});
