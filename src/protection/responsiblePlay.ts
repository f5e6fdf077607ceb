import { api } from '../services/api';
import { signedInUserId } from '../store/auth.store';
import { asRecord } from '../utils/readFields';
import { readPaidPlayProtection, readPauseSuggestion, type PaidPlayProtection } from './paidPlayProtection';
import { useProtectionStore } from './protection.store';

export const RESPONSIBLE_PLAY_STATUS = '/responsible-play/status';
const BUDGET_PROMPT = '/responsible-play/monthly-loss-budget/prompt';

interface ResponsiblePlayStatus {
  protection: PaidPlayProtection;
  /** The words with which a pause is suggested. */
  pauseSuggestion: string | null;
}

export async function fetchResponsiblePlayStatus(): Promise<ResponsiblePlayStatus> {
  const { data } = await api.get(RESPONSIBLE_PLAY_STATUS);
  return { protection: readPaidPlayProtection(data), pauseSuggestion: readPauseSuggestion(data) };
}

/** A pause or a limit counts from its first moment: the tables that it closes say so. */
export function refreshProtection(): void {
  const userId = signedInUserId();
  fetchResponsiblePlayStatus()
    .then(({ protection }) => {
      if (signedInUserId() === userId) useProtectionStore.setState({ protection });
    })
    .catch(() => undefined);
}

/** Whether the player is to be asked for a monthly budget. */
export const fetchLossBudgetPrompt = async (): Promise<boolean> =>
  asRecord((await api.get(BUDGET_PROMPT)).data).shouldShow === true;

export const answerLossBudgetPrompt = (
  answer: { action: 'set'; limitBRL: number } | { action: 'skip' },
): Promise<unknown> => api.post(BUDGET_PROMPT, answer);

export const startPause = (hours: number): Promise<{ data: unknown }> =>
  api.post('/responsible-play/voluntary-pause', { hours }, { tellsOwnErrors: true });

export const dismissPauseSuggestion = (): Promise<unknown> =>
  api.post('/responsible-play/pause-suggestion/dismiss');
