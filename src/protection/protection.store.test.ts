import { api } from '../services/api';
import { readProtection } from './paidPlayProtection';
import { askForProtection, holdProtection, refreshProtection, useProtectionStore } from './protection.store';

jest.mock('../services/api', () => ({ api: { get: jest.fn() } }));

test('who asks together shares a question, and its answer does not undo what has changed meanwhile', async () => {
  let answer = (_: object) => {};
  jest.mocked(api.get).mockReturnValue(new Promise((resolve) => (answer = resolve as never)));
  const asked = [askForProtection(), askForProtection()];
  expect(api.get).toHaveBeenCalledTimes(1);
  holdProtection(readProtection({ state: 'PAUSED' }));
  answer({ data: { state: 'CLEAR' } });
  await Promise.all(asked);
  expect(useProtectionStore.getState().protection?.state).toBe('PAUSED');
});

test('without an answer the question is asked again until there is one', async () => {
  jest.useFakeTimers();
  jest.mocked(api.get).mockRejectedValueOnce(new Error('Network Error'));
  jest.mocked(api.get).mockResolvedValueOnce({ data: { state: 'PAUSED' } } as never);
  holdProtection(null);
  await refreshProtection();
  jest.mocked(api.get).mockClear();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(api.get).toHaveBeenCalledTimes(1);
  expect(useProtectionStore.getState().protection?.state).toBe('PAUSED');
  jest.useRealTimers();
});
