import { create } from 'zustand';
import { onPlayerChange } from '../store/auth.store';
import type { PaidPlayProtection } from './paidPlayProtection';

interface ProtectionState {
  /** As the server last told of it; null before its first word. */
  protection: PaidPlayProtection | null;
}

export const useProtectionStore = create<ProtectionState>(() => ({ protection: null }));

onPlayerChange(() => useProtectionStore.setState({ protection: null }));
