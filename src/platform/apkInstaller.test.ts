import { requireOptionalNativeModule } from 'expo';
import { loadApkInstallerNative } from './apkInstaller';

jest.mock('expo', () => ({ requireOptionalNativeModule: jest.fn() }));

const INFO = {
  available: true,
  packageName: 'com.pedravox.app',
  sdkInt: 34,
  permissionDeclared: true,
  canRequestPackageInstalls: false,
};

const phoneWith = (info: unknown) =>
  jest.mocked(requireOptionalNativeModule).mockReturnValue(info && { getInstallerInfo: () => info });

test.each([null, {}, { ...INFO, available: false }, { ...INFO, packageName: 'com.other' }])(
  'nothing can be installed with %j',
  (info) => {
    phoneWith(info);
    expect(loadApkInstallerNative()).toBeNull();
  },
);

test('a player who allows it is heard at once', () => {
  const info = { ...INFO };
  phoneWith(info);
  const installer = loadApkInstallerNative();
  expect(installer?.readState()).toEqual({ sdk: 34, isPermissionDeclared: true, mayInstall: false });
  info.canRequestPackageInstalls = true;
  expect(installer?.readState()?.mayInstall).toBe(true);
});
