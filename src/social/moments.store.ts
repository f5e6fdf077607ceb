import { useEffect } from 'react';
import { create } from 'zustand';
import { api } from '../services/api';
import { useWhenLineIsBack } from '../services/useWhenLineIsBack';
import { readMomentsStatus, type MomentsStatus } from './moments/moments';

const STATUS_LIFE_MS = 300_000;
const OK_MS = 2_200;
const ERROR_MS = 4_000;

type MomentTone = 'busy' | 'ok' | 'error';

/** What has become of the last capture. */
interface MomentFeedback {
  text: string;
  tone: MomentTone;
  id: number;
}

interface MomentsState {
  /** Null until the server has said it once. */
  status: MomentsStatus | null;
  /** Epoch ms of the last question, whatever became of it; 0 before the first. */
  loadedAt: number;
  /** Grows with each change that this app makes to the saved list: an open one reads it anew. */
  revision: number;
  feedback: MomentFeedback | null;
  ensureStatus: () => Promise<void>;
  bump: () => void;
  flash: (text: string, tone: MomentTone) => void;
}

let clearing: ReturnType<typeof setTimeout> | undefined;

export const useMomentsStore = create<MomentsState>((set, get) => ({
  status: null,
  loadedAt: 0,
  revision: 0,
  feedback: null,
  async ensureStatus() {
    if (Date.now() - get().loadedAt < STATUS_LIFE_MS) return;
    try {
      const { data } = await api.get('/social/moments/status');
      set({ status: readMomentsStatus(data), loadedAt: Date.now() });
    } catch {
      set({ loadedAt: Date.now() });
    }
  },
  bump: () => set(({ revision }) => ({ revision: revision + 1 })),
  flash(text, tone) {
    clearTimeout(clearing);
    set(({ feedback }) => ({ feedback: { text, tone, id: (feedback?.id ?? 0) + 1 } }));
    if (tone !== 'busy')
      clearing = setTimeout(() => set({ feedback: null }), tone === 'ok' ? OK_MS : ERROR_MS);
  },
}));

/** Whether anything of moments is shown at all. */
export function useMomentsEnabled(): boolean {
  const { ensureStatus } = useMomentsStore.getState();
  useEffect(() => void ensureStatus(), [ensureStatus]);
  const hasFailed = useMomentsStore(({ status, loadedAt }) => status === null && loadedAt > 0);
  useWhenLineIsBack(hasFailed, () => {
    useMomentsStore.setState({ loadedAt: 0 });
    void ensureStatus();
  });
  return useMomentsStore(({ status }) => status?.enabled === true);
}
