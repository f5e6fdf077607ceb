import type * as AuthFeaturesModule from './authFeatures';

const mockGet = jest.fn();
jest.mock('../../services/api', () => ({ api: { get: mockGet } }));

function launch(): typeof AuthFeaturesModule {
  jest.resetModules();
  return jest.requireActual('./authFeatures');
}

beforeEach(() => {
  jest.useFakeTimers();
  mockGet.mockReset();
});

test('what is missing in the answer is off, and one answer serves until another is forced', async () => {
  mockGet.mockResolvedValue({ data: { turnstileEnabled: true } });
  const { getAuthFeatures } = launch();
  const features = { progressivePhoneVerification: false, turnstileEnabled: true, turnstileSiteKey: '' };
  expect(await getAuthFeatures()).toMatchObject(features);
  await getAuthFeatures();
  expect(mockGet).toHaveBeenCalledTimes(1);
  await getAuthFeatures(true);
  expect(mockGet).toHaveBeenCalledTimes(2);
});

test('tries three times with growing pauses, and again at the next call', async () => {
  mockGet.mockRejectedValue(new Error('Network Error'));
  const { getAuthFeatures, AuthFeaturesUnavailableError } = launch();
  const features = getAuthFeatures();
  const failure = expect(features).rejects.toThrow(new AuthFeaturesUnavailableError('Network Error'));
  await jest.advanceTimersByTimeAsync(400 + 799);
  expect(mockGet).toHaveBeenCalledTimes(2);
  await jest.advanceTimersByTimeAsync(1);
  expect(mockGet).toHaveBeenCalledTimes(3);
  await failure;
  mockGet.mockResolvedValue({ data: null });
  expect(await getAuthFeatures(false, -1)).toMatchObject({ turnstileEnabled: false });
});
