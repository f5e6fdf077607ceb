import { getCurrentPositionAsync, requestForegroundPermissionsAsync } from 'expo-location';
import { collectDeviceAdmissionForPlay } from './deviceAdmission';

jest.mock('expo-location');

const answerPermission = (granted: boolean) =>
  jest.mocked(requestForegroundPermissionsAsync).mockResolvedValue({ granted } as never);
const standAt = (accuracy: number | null) =>
  jest
    .mocked(getCurrentPositionAsync)
    .mockResolvedValue({ coords: { latitude: -23.5, longitude: -46.6, accuracy } } as never);

beforeEach(() => {
  answerPermission(true);
  standAt(30);
});

test.each([
  ['FFA_4P', 5, true],
  ['DOUBLES_2V2', 5, true],
  ['FFA_4P', 0, false],
  ['DOUBLES_SOLO', 5, false],
  ['INDIVIDUAL_1V1', 5, false],
] as const)('%s for R$ %d: the player is asked for the position: %s', async (mode, stake, isAsked) => {
  const admission = await collectDeviceAdmissionForPlay(mode, stake);
  expect(admission).toEqual(isAsked ? { gps: { lat: -23.5, lng: -46.6, accuracy: 30 } } : {});
  expect(requestForegroundPermissionsAsync).toHaveBeenCalledTimes(isAsked ? 1 : 0);
});

test('a position of unknown accuracy is still one', async () => {
  standAt(null);
  expect(await collectDeviceAdmissionForPlay('FFA_4P', 5)).toEqual({ gps: { lat: -23.5, lng: -46.6 } });
});

test('a position that takes too long is left out', async () => {
  jest.useFakeTimers();
  jest.mocked(getCurrentPositionAsync).mockReturnValue(new Promise(() => undefined));
  const admission = collectDeviceAdmissionForPlay('FFA_4P', 5);
  await jest.advanceTimersByTimeAsync(8000);
  expect(await admission).toEqual({});
  jest.useRealTimers();
});

test.each([
  ['a refused permission', () => answerPermission(false)],
  [
    'a permission that cannot be asked for',
    () => jest.mocked(requestForegroundPermissionsAsync).mockRejectedValue(new Error('No API')),
  ],
  [
    'a position that is not found',
    () => jest.mocked(getCurrentPositionAsync).mockRejectedValue(new Error('No fix')),
  ],
])('%s leaves the position out', async (_, fail) => {
  fail();
  expect(await collectDeviceAdmissionForPlay('FFA_4P', 5)).toEqual({});
});
