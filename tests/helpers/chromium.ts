import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { chromium, type Browser } from 'playwright-core';
import { settings } from '../../backend/settings';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'msedge'];
const USUAL_PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  'C:\\Program Files (x86)\\Google\\Chrome\\Application\\chrome.exe',
];

const run = (command: string, args: string[]) => spawnSync(command, args, { encoding: 'utf8' });

function findBrowser(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const finder = process.platform === 'win32' ? 'where' : 'which';
  const onPath = NAMES.map((name) => run(finder, [name]).stdout?.split(/\r?\n/)[0]).find(Boolean);
  return onPath ?? USUAL_PLACES.find(existsSync);
}

/** Debian and its kin give the browser to whoever may install packages. Returns what they complain of. */
function installBrowser(): string {
  if (process.getuid?.() !== 0 || run('which', ['apt-get']).status !== 0) return '';
  console.log('Installing Chromium for the browser tests…');
  return [['update'], ['install', '-y', 'chromium']].map((step) => run('apt-get', step).stderr).join('');
}

export function chromiumPath(): string {
  const found = findBrowser();
  if (found) return found;
  const complaints = installBrowser();
  const installed = findBrowser();
  if (installed) return installed;
  throw new Error(
    `The browser tests need Chromium or Chrome: install one, or name it in the setting CHROMIUM.\n${complaints}`,
  );
}

/** Where the built app expects the service, and is itself. */
export const APP_URL = `http://localhost:${settings.port}`;

/**
 * What Chromium does without here. Each window loads the lists of its address bar as pages of their own, which took a
 * seventh of all processor time.
 */
const UNUSED_FEATURES = [
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  // Playwright's own, which a second list takes the place of.
  'AimEnabled',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsFirstBalancedModeAutoEnable',
  'HttpsUpgrades',
  'LensOverlay',
  'MediaRouter',
  'NetworkTimeServiceQuerying',
  'OptimizationHints',
  'PaintHolding',
  'PreconnectToSearch',
  'SuppressFullscreenFromUnfocusedView',
  'TcpPortRandomizationWin',
  'ThirdPartyStoragePartitioning',
];

/** In this browser the app's port leads to the given backend, whatever port that has: many can run at once. */
export const launchBrowser = (backend: { url: string }): Promise<Browser> =>
  chromium.launch({
    executablePath: chromiumPath(),
    args: [
      `--host-resolver-rules=MAP *:${settings.port} 127.0.0.1:${new URL(backend.url).port}`,
      '--disable-quic',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      `--disable-features=${UNUSED_FEATURES.join()}`,
    ],
  });
