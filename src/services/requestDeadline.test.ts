import { requestDeadline } from './requestDeadline';

const ENDED = 'Request deadline exceeded or cancelled';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** A request that only ever ends by being aborted. */
function endlessRequest() {
  const signals: AbortSignal[] = [];
  const run = jest.fn((signal: AbortSignal) => {
    signals.push(signal);
    return new Promise<string>(() => undefined);
  });
  return { run, signals };
}

test('aborts a request at its deadline', async () => {
  const { run, signals } = endlessRequest();
  const result = requestDeadline(run, 8000);
  jest.advanceTimersByTime(7999);
  expect(signals[0].aborted).toBe(false);
  jest.advanceTimersByTime(1);
  expect(signals[0].aborted).toBe(true);
  await expect(result).rejects.toThrow(ENDED);
});

test('aborts a request with the outer signal, and never starts one that comes too late', async () => {
  const outer = new AbortController();
  const { run, signals } = endlessRequest();
  const result = requestDeadline(run, 8000, outer.signal);
  outer.abort();
  await expect(result).rejects.toThrow(ENDED);
  expect(signals[0].aborted).toBe(true);

  await expect(requestDeadline(run, 8000, outer.signal)).rejects.toThrow(ENDED);
  expect(run).toHaveBeenCalledTimes(1);
});

test.each([
  ['answers', () => Promise.resolve('answer'), 'answer'],
  ['fails', () => Promise.reject(new Error('offline')), 'offline'],
  [
    'throws at once',
    () => {
      throw new Error('refused id');
    },
    'refused id',
  ],
])('passes on a request that %s, and leaves no timer behind', async (_, run, outcome) => {
  const result = await requestDeadline<string>(run, 8000).catch(({ message }: Error) => message);
  expect(result).toBe(outcome);
  await Promise.resolve();
  expect(jest.getTimerCount()).toBe(0);
});
