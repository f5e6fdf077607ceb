import { createStore, type StoreApi } from 'zustand';
import type { AgreementQuote, AgreementView } from './agreement';

export interface AgreementMatchState {
  /** The offer at the table, also for a moment after it was answered. */
  view: AgreementView | null;
  canPropose: boolean;
  /** What the player is about to propose. */
  quote: AgreementQuote | null;
  /** A request waits for its answer. */
  busy: boolean;
  /** Belongs to the quote or the offer on screen. */
  error: string;
}

export type AgreementMatch = StoreApi<AgreementMatchState>;

export const NO_AGREEMENT: AgreementMatchState = {
  view: null,
  canPropose: false,
  quote: null,
  busy: false,
  error: '',
};

export const createAgreementMatch = (): AgreementMatch => createStore(() => NO_AGREEMENT);
