import { getForegroundPermissionsAsync, requestForegroundPermissionsAsync } from 'expo-location';
import { AppState } from 'react-native';
import { ensureLocationForPlay, refreshLocationGranted } from './locationPermission';

jest.mock('expo-location');

const GRANTED = { granted: true, canAskAgain: true };
const OPEN = { granted: false, canAskAgain: true };
const FINAL = { granted: false, canAskAgain: false };

test.each([
  ['given before', [GRANTED], 'granted', 0],
  ['refused for good before', [FINAL], 'blocked', 0],
  ['given when asked', [OPEN, GRANTED], 'granted', 1],
  ['refused when asked', [OPEN, OPEN], 'denied_can_retry', 1],
  ['refused for good when asked', [OPEN, FINAL], 'blocked', 1],
  ['not to be read', [], 'unavailable', 0],
])('a permission %s', async (_, answers, status, questions) => {
  const read = jest.mocked(getForegroundPermissionsAsync).mockReset();
  for (const answer of answers) read.mockResolvedValueOnce(answer as never);
  read.mockRejectedValue(new Error('No API'));
  jest.mocked(requestForegroundPermissionsAsync).mockResolvedValue(OPEN as never);

  expect(await ensureLocationForPlay()).toEqual({ status });
  expect(requestForegroundPermissionsAsync).toHaveBeenCalledTimes(questions);
  expect(await refreshLocationGranted()).toBe(false);
});

test('an answer that the device loses counts as soon as the player is back in the app', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  jest
    .mocked(getForegroundPermissionsAsync)
    .mockReset()
    .mockResolvedValueOnce(OPEN as never)
    .mockResolvedValue(GRANTED as never);
  jest.mocked(requestForegroundPermissionsAsync).mockReturnValue(new Promise(() => undefined));
  const outcome = ensureLocationForPlay();
  await new Promise(setImmediate);
  listen.mock.calls.at(-1)![1]('active');
  expect(await outcome).toEqual({ status: 'granted' });
});

test('a question that the device no longer asks leads to the settings of the system', async () => {
  jest.useFakeTimers();
  jest
    .mocked(getForegroundPermissionsAsync)
    .mockReset()
    .mockResolvedValue(OPEN as never);
  jest.mocked(requestForegroundPermissionsAsync).mockReturnValue(new Promise(() => undefined));
  const outcome = ensureLocationForPlay();
  await jest.advanceTimersByTimeAsync(5000);
  expect(await outcome).toEqual({ status: 'blocked' });
  jest.useRealTimers();
});
