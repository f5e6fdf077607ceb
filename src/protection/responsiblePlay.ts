import { api } from '../services/api';
import { asRecord } from '../utils/readFields';
import { readPaidPlayProtection, readPauseSuggestion, type PaidPlayProtection } from './paidPlayProtection';

const BUDGET_PROMPT = '/responsible-play/monthly-loss-budget/prompt';

interface ResponsiblePlayStatus {
  protection: PaidPlayProtection;
  /** The words with which a pause is suggested. */
  pauseSuggestion: string | null;
}

export async function fetchResponsiblePlayStatus(): Promise<ResponsiblePlayStatus> {
  const { data } = await api.get('/responsible-play/status');
  return { protection: readPaidPlayProtection(data), pauseSuggestion: readPauseSuggestion(data) };
}

/** Whether the player is to be asked for a monthly budget. */
export const fetchLossBudgetPrompt = async (): Promise<boolean> =>
  asRecord((await api.get(BUDGET_PROMPT)).data).shouldShow === true;

export const answerLossBudgetPrompt = (
  answer: { action: 'set'; limitBRL: number } | { action: 'skip' },
): Promise<unknown> => api.post(BUDGET_PROMPT, answer);

export const startPause = (hours: number): Promise<unknown> =>
  api.post('/responsible-play/voluntary-pause', { hours }, { tellsOwnErrors: true });

export const dismissPauseSuggestion = (): Promise<unknown> =>
  api.post('/responsible-play/pause-suggestion/dismiss');
