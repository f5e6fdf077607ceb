import {
  resolveApkUpdatePresentation,
  normalizeApkUpdateServerConfig,
  parseNativeBuildVersion,
} from './apkUpdateNotice';

const SHA = 'ab'.repeat(32);
const REPLY = {
  enabled: true,
  mandatory: false,
  minAndroidVersionCode: 40,
  downloadUrl: 'https://pedravox.example/baixar',
  apkUrl: 'https://files.pedravox.example/pedravox-40.apk',
  versionCode: 40,
  size: 2_000_000_000,
  sha256: ` ${SHA.toUpperCase()} `,
};

test('a whole notice is read with the file that the app can install', () => {
  expect(normalizeApkUpdateServerConfig(REPLY)).toEqual({
    isMandatory: false,
    minVersionCode: 40,
    downloadPage: REPLY.downloadUrl,
    file: { url: REPLY.apkUrl, versionCode: 40, size: 2_000_000_000, sha256: SHA },
  });
});

test.each([
  null,
  'enabled',
  [],
  { ...REPLY, enabled: 'true' },
  { ...REPLY, minAndroidVersionCode: '40' },
  { ...REPLY, minAndroidVersionCode: 0 },
  { ...REPLY, minAndroidVersionCode: 39.5 },
])('no notice: %j', (reply) => expect(normalizeApkUpdateServerConfig(reply)).toBeNull());

test.each([
  { size: 2_000_000_001 },
  { size: '1000' },
  { versionCode: -1 },
  { sha256: SHA.slice(1) },
  { sha256: `${SHA}0` },
  { apkUrl: '/downloads/pedravox.apk' },
  { apkUrl: 'http://pedravox.example/a.apk' },
  { apkUrl: 'https://ana:1@pedravox.example/a.apk' },
  { apkUrl: 'https://notpedravox.example/a.apk' },
  { apkUrl: 'https://pedravox.example.org/a.apk' },
  { apkUrl: 'https://evil.org\\@pedravox.example/a.apk' },
])('the app installs nothing itself with %j', (part) => {
  expect(normalizeApkUpdateServerConfig({ ...REPLY, ...part })).toMatchObject({
    minVersionCode: 40,
    file: null,
  });
});

test('a notice without a page leads to the usual download', () => {
  expect(normalizeApkUpdateServerConfig({ ...REPLY, downloadUrl: '  ' })?.downloadPage).toBe(
    'https://pedravox.example/downloads/pedravox.apk',
  );
});

test.each([
  ['0039', 39],
  [' 40 ', 40],
  ['39.0', null],
  ['', null],
  ['0', null],
  [null, null],
])('the build number %j is read as %j', (text, code) => expect(parseNativeBuildVersion(text)).toBe(code));

const LOBBY = { installedVersionCode: 39, isBlocked: false, isInLobby: true, isPutOff: false };

test.each([
  ['in the lobby', {}, 'optional', 'mandatory'],
  ['elsewhere', { isInLobby: false }, 'none', 'mandatory'],
  ['put off', { isPutOff: true }, 'none', 'mandatory'],
  ['in a match', { isBlocked: true }, 'none', 'none'],
  ['new enough', { installedVersionCode: 40 }, 'none', 'none'],
  ['of an unknown build', { installedVersionCode: null }, 'none', 'none'],
])('%s', (_situation, part, optional, mandatory) => {
  const shown = (isMandatory: boolean) =>
    resolveApkUpdatePresentation({
      ...LOBBY,
      ...part,
      notice: normalizeApkUpdateServerConfig({ ...REPLY, mandatory: isMandatory }),
    });
  expect([shown(false), shown(true)]).toEqual([optional, mandatory]);
});
