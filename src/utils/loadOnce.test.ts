import { loadOnce } from './loadOnce';

const LOST = new Error('Loading the script failed');

beforeEach(() => jest.useFakeTimers());

test('all who ask get the same part, and a lost script is asked for again', async () => {
  const load = jest.fn().mockRejectedValueOnce(LOST).mockRejectedValueOnce(LOST).mockResolvedValue('part');
  const loadPart = loadOnce(load);
  const parts = Promise.all([loadPart(), loadPart()]);
  await jest.advanceTimersByTimeAsync(2000);
  expect(await parts).toEqual(['part', 'part']);
  expect(await loadPart()).toBe('part');
  expect(load).toHaveBeenCalledTimes(3);
});

test('gives up after a while, and begins anew for the next one who asks', async () => {
  const load = jest.fn().mockRejectedValue(LOST);
  const loadPart = loadOnce(load);
  const outcome = expect(loadPart()).rejects.toBe(LOST);
  await jest.advanceTimersByTimeAsync(6000);
  await outcome;
  expect(load).toHaveBeenCalledTimes(4);

  load.mockResolvedValue('part');
  expect(await loadPart()).toBe('part');
});
