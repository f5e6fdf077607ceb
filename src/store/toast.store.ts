import { create } from 'zustand';

export type ToastType = 'error' | 'success' | 'info' | 'warning';

export interface ToastEntry {
  id: string;
  message: string;
  type: ToastType;
  /** Epoch ms. */
  saidAt: number;
}

interface ToastState {
  /** Oldest first. */
  toasts: ToastEntry[];
  show: (message: string, type?: ToastType, durationMs?: number) => void;
  /** One toast a key: a new one takes the place of the old. */
  showKeyed: (key: string, message: string, type?: ToastType, durationMs?: number) => void;
  dismiss: (id: string) => void;
}

const DEFAULT_DURATION_MS = 3500;
/** The API client tells of a refusal, and so does whoever asked: that is said once. */
const ECHO_MS = 500;
const keyedTimers = new Map<string, ReturnType<typeof setTimeout>>();

function cancelKeyedTimer(key: string): void {
  clearTimeout(keyedTimers.get(key));
  keyedTimers.delete(key);
}

export const useToastStore = create<ToastState>((set, get) => ({
  toasts: [],
  // What is said twice is one toast.
  show: (message, type, durationMs) => get().showKeyed(message, message, type, durationMs),
  showKeyed: (key, message, type = 'error', durationMs = DEFAULT_DURATION_MS) => {
    cancelKeyedTimer(key);
    const entry = { id: key, message, type, saidAt: Date.now() };
    const { toasts } = get();
    const before = toasts.find(({ id }) => id === key);
    const isEcho =
      before?.message === message && before.type === type && entry.saidAt - before.saidAt < ECHO_MS;
    set({ toasts: [...toasts.filter(({ id }) => id !== key), isEcho ? before : entry] });
    keyedTimers.set(
      key,
      setTimeout(() => get().dismiss(key), durationMs),
    );
  },
  dismiss: (id) => {
    cancelKeyedTimer(id);
    if (get().toasts.some((toast) => toast.id === id))
      set(({ toasts }) => ({ toasts: toasts.filter((toast) => toast.id !== id) }));
  },
}));

const { show, showKeyed, dismiss } = useToastStore.getState();

export const toast = {
  error: (message: string): void => show(message, 'error'),
  success: (message: string): void => show(message, 'success'),
  info: (message: string): void => show(message, 'info'),
  warning: (message: string): void => show(message, 'warning'),
  showKeyed,
  dismiss,
};
