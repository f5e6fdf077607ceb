import { api } from '../../services/api';
import { asRecord } from '../../utils/readFields';
import { changeForSure } from '../model/changeForSure';

const PATH = '/responsible-play/monthly-loss-budget/prompt';

const readIsDue = (reply: unknown): boolean => asRecord(reply).shouldShow === true;

/** Whether the player is to be asked for a monthly budget. */
export const fetchLossBudgetPrompt = async (): Promise<boolean> => readIsDue((await api.get(PATH)).data);

export const answerLossBudgetPrompt = (
  answer: { action: 'set'; limitBRL: number } | { action: 'skip' },
): Promise<unknown> =>
  changeForSure({
    send: () => api.post(PATH, answer, { tellsOwnErrors: true }),
    read: readIsDue,
    findOut: () => fetchLossBudgetPrompt().catch(() => null),
    isDone: (isDue) => !isDue,
  });
