import { createStore, type StoreApi } from 'zustand';
import type { AgreementQuote, AgreementView } from './agreement';

export interface AgreementMatchState {
  /** Names the turn. A request ends with the one in which it was made. */
  turn: string | null;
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
  turn: null,
  view: null,
  canPropose: false,
  quote: null,
  busy: false,
  error: '',
};

export const createAgreementMatch = (): AgreementMatch => createStore(() => NO_AGREEMENT);
