import type { ApkInstallerSnapshot, ApkNativeClient } from '../../platform/apkInstaller';
import { createApkDirectInstall } from './apkDirectInstall';

const FILE = { url: 'https://pedravox.example/40.apk', versionCode: 40, size: 1000, sha256: 'ab'.repeat(32) };
const ALLOWED: ApkInstallerSnapshot = { sdk: 34, isPermissionDeclared: true, mayInstall: true };

const coded = (code: string) => Object.assign(new Error(code), { code });
const settle = () => new Promise((resolve) => setImmediate(resolve));

/** The phone's side, which a test moves on. */
class Phone implements ApkNativeClient {
  readonly downloads: { progress: (bytes: number, total: number) => void; end: (failure?: Error) => void }[] =
    [];
  tellStatus: (status: string) => void = () => undefined;

  constructor(public state: ApkInstallerSnapshot | null = ALLOWED) {}

  readState = () => this.state;
  download: ApkNativeClient['download'] = (_url, _size, progress) =>
    new Promise((resolve, reject) => {
      this.downloads.push({ progress, end: (failure) => (failure ? reject(failure) : resolve()) });
    });
  cancel = jest.fn();
  install = jest.fn().mockResolvedValue('awaiting-user');
  openPermissionScreen = jest.fn().mockResolvedValue(undefined);
  subscribeInstallStatus: ApkNativeClient['subscribeInstallStatus'] = (listener) => {
    this.tellStatus = listener;
    return () => undefined;
  };
}

function begin(device = new Phone()) {
  const install = createApkDirectInstall(device);
  install.follow();
  return { device, install, phase: install.usePhase.getState };
}

test('a package is loaded, checked by the phone and confirmed by the player', async () => {
  const { device, install, phase } = begin();
  expect(install.start(FILE, 39)).toBe(true);
  device.tellStatus('aborted');
  device.downloads[0].progress(999, 1000);
  expect(phase()).toEqual({ kind: 'downloading', percent: 99 });
  device.downloads[0].end();
  await settle();
  expect(device.install).toHaveBeenCalledWith(FILE.sha256, 40);
  expect(phase().kind).toBe('awaiting-user');
  device.tellStatus('');
  expect(phase().kind).toBe('awaiting-user');
  device.tellStatus('success');
  expect(phase().kind).toBe('done');
});

test('a cut download is told, and a new try loads the package from the start', async () => {
  const { device, install, phase } = begin();
  install.start(FILE, 39);
  device.downloads[0].end(coded('ERR_NETWORK'));
  await settle();
  expect(phase()).toEqual({ kind: 'failed', text: 'Não foi possível baixar. Tente de novo.' });
  expect(device.install).not.toHaveBeenCalled();

  expect(install.start(FILE, 39)).toBe(true);
  expect(phase()).toEqual({ kind: 'downloading', percent: 0 });
  device.downloads[1].end();
  await settle();
  expect(phase().kind).toBe('awaiting-user');
});

test.each([
  ['SHA256', 'O arquivo baixado não confere. Use a página de download.'],
  ['ERR_CERT', 'O arquivo baixado não confere. Use a página de download.'],
  ['ENOSPC', 'Sem espaço suficiente no aparelho. Libere espaço e tente de novo.'],
  ['', 'A instalação não foi concluída. Tente de novo.'],
])('the phone refuses the package with "%s"', async (code, text) => {
  const { device, install, phase } = begin();
  device.install.mockRejectedValue(coded(code));
  install.start(FILE, 39);
  device.downloads[0].end();
  await settle();
  expect(phase()).toEqual({ kind: 'failed', text });
});

test('what has been cancelled is never installed, and its end disturbs no later try', async () => {
  const { device, install, phase } = begin();
  install.start(FILE, 39);
  install.cancel();
  expect(device.cancel).toHaveBeenCalled();
  expect(phase().kind).toBe('idle');
  install.start(FILE, 39);
  device.downloads[0].progress(500, 1000);
  device.downloads[0].end();
  await settle();
  expect(device.install).not.toHaveBeenCalled();
  expect(phase()).toEqual({ kind: 'downloading', percent: 0 });
});

test('the download begins by itself once the player has allowed it, and only then', async () => {
  const forbidden = { ...ALLOWED, mayInstall: false };
  const { device, install, phase } = begin(new Phone(forbidden));
  install.resume();
  expect(phase().kind).toBe('idle');
  install.start(FILE, 39);
  expect(phase().kind).toBe('need-permission');
  install.resume();
  expect(phase()).toMatchObject({ kind: 'failed', text: expect.stringMatching(/^Permita/) as string });

  install.start(FILE, 39);
  device.state = ALLOWED;
  install.resume();
  expect(phase().kind).toBe('downloading');

  device.state = forbidden;
  device.openPermissionScreen.mockRejectedValue(new Error('No such screen'));
  install.start(FILE, 39);
  await settle();
  expect(phase().kind).toBe('failed');
});

test.each<[string, ApkInstallerSnapshot | null, typeof FILE | null, number, boolean]>([
  ['no installer', null, FILE, 39, false],
  ['a build before the installer', ALLOWED, FILE, 38, false],
  ['nothing newer', ALLOWED, FILE, 40, false],
  ['no package', ALLOWED, null, 39, false],
  ['a build that may not ask', { ...ALLOWED, isPermissionDeclared: false }, FILE, 39, false],
  ['an old Android', { sdk: 25, isPermissionDeclared: false, mayInstall: false }, FILE, 39, true],
])('with %s', (_situation, state, file, installedVersionCode, isStarted) => {
  const { install } = begin(new Phone(state));
  expect(install.start(file, installedVersionCode)).toBe(isStarted);
});
