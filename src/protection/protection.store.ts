import { create } from 'zustand';
import { api } from '../services/api';
import { onPlayerChange } from '../store/auth.store';
import { NO_PROTECTION, readProtection, type Protection } from './paidPlayProtection';

interface ProtectionState {
  /** As the server last told of it; null before its first word. */
  protection: Protection | null;
}

export const useProtectionStore = create<ProtectionState>(() => ({ protection: null }));

/** The last one, until something newer is known than its answer. */
let question: Promise<Protection | null> | null = null;

/** A pause or a limit counts from its first moment: the tables that it closes say so. */
export function holdProtection(protection: Protection | null): void {
  question = null;
  useProtectionStore.setState({ protection });
}

onPlayerChange(() => holdProtection(null));

/** Null without an answer: then what was known stays. */
export function refreshProtection(): Promise<Protection | null> {
  const asked = api.get('/responsible-play/status').then(
    ({ data }) => readProtection(data),
    () => null,
  );
  question = asked;
  void asked.then((answer) => {
    if (question === asked)
      holdProtection(answer ?? useProtectionStore.getState().protection ?? NO_PROTECTION);
  });
  return asked;
}

/** The parts of a screen ask at once: one question serves them all. */
export const askForProtection = (): Promise<Protection | null> => question ?? refreshProtection();
