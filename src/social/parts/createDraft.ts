import { create } from 'zustand';
import { onPlayerChange } from '../../store/auth.store';

/** What the player is writing in one place. It stays there until it is sent, or the player signs out. */
export function createDraft<Draft extends object>(empty: Draft) {
  const useDraft = create<Draft>(() => empty);
  onPlayerChange(() => useDraft.setState(empty, true));
  return useDraft;
}
