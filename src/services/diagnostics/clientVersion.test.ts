/*
 * Runs the version reader against mocked platform modules and checks which texts it passes on and
 * which it leaves out. The tests share one mutable record of device values, which the mocks read
 * at each call.
 */
import { readClientVersion } from './clientVersion';

const mockDevice: Record<string, string | null> = {};

jest.mock('../../platform/appInfo', () => ({
  appVersion: () => mockDevice.version,
  appBuildNumber: () => mockDevice.build,
  // A getter, because the commit is imported as a plain value and not as a function: each read
  // gives what the current test has set.
  get embeddedGitCommit() {
    return mockDevice.commit;
  },
}));
jest.mock('../../platform/scriptUpdates', () => ({
  readUpdateInfo: () => ({ updateId: mockDevice.updateId, runtimeVersion: mockDevice.runtime }),
}));

const UPDATE_ID = '0B7F2C1E-1111-4222-8333-444455556666';

test('passes on what has the expected form', () => {
  Object.assign(mockDevice, {
    version: '1.4.0-beta+2',
    build: '104',
    commit: 'a1b2c3d',
    updateId: UPDATE_ID,
    runtime: '1.4.0',
  });
  expect(readClientVersion()).toEqual({
    platform: 'android',
    apkVersion: '1.4.0-beta+2',
    versionCode: '104',
    runtimeVersion: '1.4.0',
    updateId: UPDATE_ID,
    jsCommit: 'a1b2c3d',
  });
});

test('leaves out whatever is missing or malformed', () => {
  Object.assign(mockDevice, {
    version: '1.4 beta',
    build: null,
    commit: 'unknown',
    updateId: 'embedded',
    runtime: '1',
  });
  // Compared as JSON, where undefined fields vanish: a runtime of '1', for instance, has no dotted
  // part and is dropped.
  expect(JSON.stringify(readClientVersion())).toBe('{"platform":"android"}');
});

test.each(['902f659dac9710d91a7d687a65e89c64902f659d', '57.0.0.1', '1.0-rc.1'])(
  'knows the runtime version %s',
  (runtime) => {
    Object.assign(mockDevice, { runtime });
    expect(readClientVersion().runtimeVersion).toBe(runtime);
  },
);
