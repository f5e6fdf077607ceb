import type * as ReferralCapture from './referralCapture';

const mockStorage = { getItem: jest.fn(), setItem: jest.fn() };
const mockGetLaunchLink = jest.fn();
jest.mock('../platform/storage', () => mockStorage);
jest.mock('../platform/launchLinks', () => ({ getLaunchLink: mockGetLaunchLink }));

let stored: string | null;

function launchApp(): typeof ReferralCapture {
  jest.resetModules();
  return jest.requireActual('./referralCapture');
}

beforeEach(() => {
  stored = null;
  mockStorage.getItem.mockImplementation(async () => stored);
  mockStorage.setItem.mockImplementation(async (_key: string, value: string) => {
    stored = value;
  });
});

test('a code stays for later launches until a link brings another valid one', async () => {
  await launchApp().captureReferralFromHref('/?ref=k7');
  const app = launchApp();
  expect(await app.captureReferralFromHref('/?ref=10')).toBeNull();
  expect(await app.getStoredReferralCode()).toBe('K7');
  await app.captureReferralFromHref('/?ref=m8');
  expect(await launchApp().getStoredReferralCode()).toBe('M8');
});

test('a code that arrives while the stored one is read wins', async () => {
  stored = 'K7';
  const app = launchApp();
  const read = app.getStoredReferralCode();
  await app.captureReferralFromHref('/?ref=m8');
  expect(await read).toBe('M8');
});

test('a device that cannot store keeps the code for the launch', async () => {
  mockStorage.setItem.mockRejectedValue(new Error('disk full'));
  mockStorage.getItem.mockRejectedValue(new Error('locked'));
  const app = launchApp();
  expect(await app.getStoredReferralCode()).toBeNull();
  expect(await app.captureReferralFromHref('/?ref=k7')).toBe('K7');
  expect(await app.getStoredReferralCode()).toBe('K7');
});

test.each([
  ['the code of the launch link', async () => 'pedravox://?ref=m8', 'M8'],
  ['none after a plain start', async () => null, null],
  ['the stored one when the platform fails', () => Promise.reject(new Error('no link')), 'K7'],
])('gives at launch %s', async (_, launchLink, code) => {
  stored = 'K7';
  mockGetLaunchLink.mockImplementation(launchLink);
  expect(await launchApp().captureReferralFromNativeLaunch()).toBe(code);
});
