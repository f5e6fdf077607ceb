import { create } from 'zustand';
import { api } from '../services/api';
import { mayHaveActed } from '../services/apiErrors';
import { retryUntilOnline } from '../services/retryUntilOnline';
import { onPlayerChange } from '../store/auth.store';
import { readProtection, type Protection } from './paidPlayProtection';

interface ProtectionState {
  /** As the server last told of it; null before its first word. */
  protection: Protection | null;
  /** Why the last question has no answer: what was known before may no longer hold. */
  failure: unknown;
}

export const useProtectionStore = create<ProtectionState>(() => ({ protection: null, failure: null }));

/** The last one, until something newer is known than its answer. */
let question: Promise<Protection | null> | null = null;

let stopAskingAgain = () => {};

/** A pause or a limit counts from its first moment: the tables that it closes say so. */
export function holdProtection(protection: Protection | null): void {
  question = null;
  stopAskingAgain();
  useProtectionStore.setState({ protection, failure: null });
}

onPlayerChange(() => holdProtection(null));

/** Null without an answer. */
export function refreshProtection(): Promise<Protection | null> {
  const isLate = () => question !== asked;
  stopAskingAgain();
  const asked: Promise<Protection | null> = api
    .get('/responsible-play/status', { tellsOwnErrors: true })
    .then(
      ({ data }) => {
        const protection = readProtection(data);
        if (!isLate()) holdProtection(protection);
        return protection;
      },
      (failure) => {
        if (!isLate()) {
          question = null;
          useProtectionStore.setState({ failure });
          // Else what costs money would be offered to who has paused elsewhere.
          if (mayHaveActed(failure)) stopAskingAgain = retryUntilOnline(() => void refreshProtection());
        }
        return null;
      },
    );
  question = asked;
  return asked;
}

/** The parts of a screen ask at once: one question serves them all. */
export const askForProtection = (): Promise<Protection | null> => question ?? refreshProtection();
