import { spawnSync } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expo } from '../../app.json';
import type { Account } from '../../backend/accounts/accounts';
import { MailedLinks } from '../../backend/accounts/mailedLinks';
import { systemClock } from '../../backend/clock';
import { Inbox } from '../../backend/inbox';

const ROOT = path.join(__dirname, '../..');
const UPDATES = { PEDRAVOX_UPDATES_URL: 'https://pedravox.example/scripts' };
let project: string;

beforeAll(() => {
  project = mkdtempSync(path.join(tmpdir(), 'pedravox-'));
  for (const source of ['app.json', 'app.config.ts', 'package.json', 'assets', 'scripts'])
    cpSync(path.join(ROOT, source), path.join(project, source), { recursive: true });
  symlinkSync(path.join(ROOT, 'node_modules'), path.join(project, 'node_modules'));
});
afterAll(() => rmSync(project, { recursive: true }));

const prebuild = (settings: Record<string, string>) =>
  spawnSync('npx', ['expo', 'prebuild', '-p', 'android', '--no-install'], {
    cwd: project,
    encoding: 'utf8',
    env: { ...process.env, CI: '1', EXPO_NO_TELEMETRY: '1', ...settings },
  });
const read = (file: string) => readFileSync(path.join(project, 'android/app', file), 'utf8');

const ACCOUNT = { id: 'ana', email: 'ana@jogo.example', password: null } as Account;

/** One of each kind that the service mails. */
function mailLinks(): string[] {
  const inbox = new Inbox(systemClock);
  const links = new MailedLinks(systemClock, inbox);
  links.webOrigin = 'https://app.pedravox.example';
  links.sendPasswordLink(ACCOUNT);
  links.sendConfirmation(ACCOUNT);
  links.sendEmailChange(ACCOUNT, 'bia@jogo.example');
  links.sendDataExport(ACCOUNT);
  return inbox.read().map(({ text }) => /https:\S+/.exec(text)![0]);
}

/** Whether Android hands the link to an app with these filters. */
function isClaimed(link: string, manifest: string): boolean {
  const { host, pathname } = new URL(link);
  const places = [...manifest.matchAll(/<data android:scheme="https" (.*?)\/>/g)].map(([, place]) => {
    const read = (name: string) => new RegExp(`android:${name}="(.*?)"`).exec(place)?.[1];
    return { host: read('host'), path: read('path'), prefix: read('pathPrefix') };
  });
  return places.some(
    (place) =>
      place.host === host &&
      (place.path === undefined || place.path === pathname) &&
      pathname.startsWith(place.prefix ?? ''),
  );
}

test('a package takes only signed scripts made for it, and is signed with the key from the settings', () => {
  writeFileSync(path.join(project, 'scripts.pem'), 'The certificate');
  const { status, stderr } = prebuild({
    ...UPDATES,
    PEDRAVOX_UPDATES_CERTIFICATE: 'scripts.pem',
    PEDRAVOX_KEYSTORE: 'players.keystore',
    PEDRAVOX_KEYSTORE_PASSWORD: 'only in the environment',
  });
  expect([stderr, status]).toEqual(['', 0]);

  const manifest = read('src/main/AndroidManifest.xml');
  expect(manifest).toContain('CODE_SIGNING_CERTIFICATE" android:value="The certificate"');
  expect(manifest).not.toContain('<service');
  const { version, android } = expo;
  expect(read('src/main/res/values/strings.xml')).toContain(`>${version}(${android.versionCode})<`);

  expect(mailLinks().filter((link) => isClaimed(link, manifest))).toEqual([]);
  const own = ['?ref=DUDU', 'convite/abc', 'identidade?verificationSessionId=abc'];
  expect(own.filter((path) => !isClaimed(`https://app.pedravox.example/${path}`, manifest))).toEqual([]);

  const activity = read('src/main/java/com/pedravox/app/MainActivity.kt');
  expect(activity).toMatch(/fun onCreate\([^]*setIntent\([^]*super\.onCreate\(null\)/);
  expect(activity).toMatch(/fun onNewIntent\([^]*setIntent\(intent\)[^]*super\.onNewIntent\(intent\)/);
  expect(manifest).toContain('android:dataExtractionRules="@xml/data_extraction_rules"');
  expect(read('src/main/res/xml/data_extraction_rules.xml')).toMatch(/<device-transfer>\s*<exclude/);

  const gradle = read('build.gradle');
  expect(gradle).toMatch(/storeFile file\(".*\/players\.keystore"\)/);
  expect(gradle.match(/signingConfig signingConfigs\.\w+/g)?.pop()).toBe(
    'signingConfig signingConfigs.release',
  );
  expect(gradle).not.toContain('only in the environment');
});

test('an address for scripts without a certificate stops the build', () => {
  const { status, stderr } = prebuild({ ...UPDATES, PEDRAVOX_UPDATES_CERTIFICATE: '' });
  expect(status).toBe(1);
  expect(stderr).toContain('PEDRAVOX_UPDATES_URL needs PEDRAVOX_UPDATES_CERTIFICATE');
});
