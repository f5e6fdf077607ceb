import { getForegroundPermissionsAsync, requestForegroundPermissionsAsync } from 'expo-location';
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
