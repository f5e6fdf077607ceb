import { create } from 'zustand';

export type ProposalAnswer = 'accept' | 'decline';

interface ProposalState {
  /** On its way to the server. Each is an object of its own, so that none is taken for another. */
  answering: { kind: ProposalAnswer } | null;
  /** Why the last answer did not count. */
  error: string;
  /** Why the last proposal came to nothing. */
  notice: string;
}

export const NOTHING_SAID: ProposalState = { answering: null, error: '', notice: '' };

/** What the dialog knows besides the proposal itself, which the game store holds. */
export const useProposalStore = create<ProposalState>(() => NOTHING_SAID);
