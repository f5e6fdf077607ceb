import { api } from '../../services/api';
import { asRecord } from '../../utils/readFields';

const PATH = '/responsible-play/monthly-loss-budget/prompt';

/** Whether the player is to be asked for a monthly budget. */
export const fetchLossBudgetPrompt = async (): Promise<boolean> =>
  asRecord((await api.get(PATH)).data).shouldShow === true;

export const answerLossBudgetPrompt = (
  answer: { action: 'set'; limitBRL: number } | { action: 'skip' },
): Promise<unknown> => api.post(PATH, answer);
