import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { brotliCompressSync, constants, gzipSync } from 'node:zlib';
import { writePagePolicies } from './pagePolicies';
import { webPushKeys } from './webPushKeys';

const ROOT = path.join(__dirname, '..');
const SOURCES = [
  'index.ts',
  'src',
  'assets',
  'public',
  'app.config.ts',
  'metro.config.js',
  'package-lock.json',
  'scripts/buildWeb.ts',
  'scripts/pagePolicies.ts',
];
const STAMP = 'build-stamp.txt';

/** The two deployments are one local server under its two names. */
export const LOCAL_SETTINGS = {
  EXPO_PUBLIC_RAVELO_API_URL: 'http://localhost:3001/api/v1',
  EXPO_PUBLIC_RAVELO_SOCKET_URL: 'http://localhost:3001',
  EXPO_PUBLIC_LEGACY_API_URL: 'http://127.0.0.1:3001/api/v1',
  EXPO_PUBLIC_LEGACY_SOCKET_URL: 'http://127.0.0.1:3001',
  EXPO_PUBLIC_ANDROID_APP_PAGE: 'http://localhost:3001/baixar-apk/',
};

/** What the app needs to know of the service on this machine. */
export const localSettings = () => ({
  ...LOCAL_SETTINGS,
  EXPO_PUBLIC_WEB_PUSH_KEY: webPushKeys().publicKey,
});

/** A build for another service names that one's. */
const buildSettings = (): NodeJS.ProcessEnv => ({ ...localSettings(), ...process.env });

function filesBelow(entry: string): string[] {
  if (!existsSync(entry)) return [];
  if (!statSync(entry).isDirectory()) return [entry];
  return readdirSync(entry)
    .sort()
    .flatMap((name) => filesBelow(path.join(entry, name)));
}

function fingerprint(): string {
  const settings = Object.entries(buildSettings()).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  const hash = createHash('sha256').update(JSON.stringify(settings.sort()));
  for (const file of SOURCES.flatMap((source) => filesBelow(path.join(ROOT, source))))
    if (!/\.test\.tsx?$/.test(file)) hash.update(path.relative(ROOT, file)).update(readFileSync(file));
  return hash.digest('hex');
}

/**
 * What several screens share ends in one script, which the export puts into the page. The first text does not
 * need it: the app fetches it together with the first screen.
 */
function deferSharedScript(folder: string): void {
  const page = path.join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const shared = /<script src="([^"]*__common-[^"]*)" defer><\/script>/;
  writeFileSync(page, html.replace(shared, '<link rel="x-shared-script" href="$1">'));
}

function compress(folder: string): void {
  for (const file of filesBelow(folder).filter((name) => /\.(js|html|css|json|svg|ttf|wav)$/.test(name))) {
    const content = readFileSync(file);
    const quality = { [constants.BROTLI_PARAM_QUALITY]: 10 };
    writeFileSync(`${file}.br`, brotliCompressSync(content, { params: quality }));
    writeFileSync(`${file}.gz`, gzipSync(content, { level: 9 }));
  }
}

function gitCommit(): string {
  const result = spawnSync('git', ['rev-parse', 'HEAD'], { cwd: ROOT, encoding: 'utf8' });
  return result.status === 0 ? result.stdout.trim() : '';
}

/** Exports the web app from a project folder, ready to be served. */
export function exportWebApp(project: string, folder: string): void {
  const settings = buildSettings();
  const build = spawnSync('npx', ['expo', 'export', '-p', 'web', '--output-dir', folder], {
    cwd: project,
    encoding: 'utf8',
    env: {
      ...settings,
      EXPO_PUBLIC_GIT_COMMIT: gitCommit(),
      EXPO_NO_TELEMETRY: '1',
      CI: '1',
    },
  });
  if (build.status !== 0) throw new Error(`The web app could not be built.\n${build.stdout}${build.stderr}`);
  deferSharedScript(folder);
  writePagePolicies(folder, settings);
  compress(folder);
}

/** Builds the web app when there is none, or when its sources have changed. */
export function buildWebApp(): void {
  const folder = path.join(ROOT, 'dist');
  const stamp = path.join(folder, STAMP);
  const current = fingerprint();
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === current) return;
  console.log('Building the web app…');
  // Another run may be serving the old build, or making the same one.
  const fresh = `${folder}-${process.pid}`;
  exportWebApp(ROOT, fresh);
  writeFileSync(path.join(fresh, STAMP), current);
  rmSync(folder, { recursive: true, force: true });
  renameSync(fresh, folder);
}

if (require.main === module) buildWebApp();
