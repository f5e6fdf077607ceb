import { isDeviceOffline, subscribeNetworkRestored } from '../platform/networkState';
import { loadOnce } from './loadOnce';

jest.mock('../platform/networkState', () => ({
  isDeviceOffline: jest.fn(() => false),
  subscribeNetworkRestored: jest.fn(() => jest.fn()),
}));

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

test('while the device is offline nothing is asked for, and whoever has to be told is told at once', async () => {
  jest.mocked(isDeviceOffline).mockReturnValue(true);
  const load = jest.fn().mockRejectedValueOnce(LOST).mockResolvedValue('part');
  const waiting = loadOnce(load)();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(load).toHaveBeenCalledTimes(1);
  await expect(loadOnce(() => Promise.reject(LOST), { failsOffline: true })()).rejects.toBe(LOST);

  const [[comeBack]] = jest.mocked(subscribeNetworkRestored).mock.calls;
  comeBack();
  expect(load).toHaveBeenCalledTimes(1);
  jest.mocked(isDeviceOffline).mockReturnValue(false);
  comeBack();
  expect(await waiting).toBe('part');
});
