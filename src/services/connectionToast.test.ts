import { isDeviceOffline } from '../platform/networkState';
import { decideNetworkErrorToast, markAppBackground, markAppForeground } from './connectionToast';

jest.mock('../platform/networkState', () => ({ isDeviceOffline: jest.fn(() => false) }));

test('keeps quiet in the background and for a moment after it', () => {
  markAppForeground(10_000);
  expect(decideNetworkErrorToast(18_999)).toBe('suppress');
  expect(decideNetworkErrorToast(19_000)).toBe('reconnecting');
  markAppBackground(20_000);
  expect(decideNetworkErrorToast(90_000)).toBe('suppress');
  markAppForeground(90_000);
  expect(decideNetworkErrorToast(98_999)).toBe('suppress');
  jest.mocked(isDeviceOffline).mockReturnValue(true);
  expect(decideNetworkErrorToast(99_000)).toBe('offline');
});
