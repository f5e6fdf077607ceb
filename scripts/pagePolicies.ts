import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { PAGE_POLICIES } from '../backend/http/webApp';

type Settings = Readonly<Record<string, string | undefined>>;

const CAPTCHA_SERVICE = 'https://challenges.cloudflare.com';

const DEPLOYMENTS = [
  ...['EXPO_PUBLIC_RAVELO_API_URL', 'EXPO_PUBLIC_RAVELO_SOCKET_URL'],
  ...['EXPO_PUBLIC_LEGACY_API_URL', 'EXPO_PUBLIC_LEGACY_SOCKET_URL'],
];

/** Its requests, and its socket: browsers tell the two apart. */
function originsOf(address = ''): string[] {
  const { origin } = new URL(address);
  return [origin, origin.replace(/^http/, 'ws')];
}

/** Names each script that stands in the page itself by its content, so that none can be added on the way. */
const scriptsIn = (html: string): string[] =>
  [...html.matchAll(/<script>([\s\S]*?)<\/script>/g)].map(
    ([, script]) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`,
  );

const write = (policy: Record<string, readonly string[]>): string =>
  Object.entries(policy)
    .map(([directive, sources]) => [directive, ...sources].join(' '))
    .join('; ');

/** The app keeps tokens: no script runs beside its own, and nothing leaves for elsewhere. */
function appPolicy(html: string, settings: Settings): string {
  const deployments = new Set(DEPLOYMENTS.flatMap((name) => originsOf(settings[name])));
  return write({
    'default-src': ["'self'"],
    'script-src': ["'self'", ...scriptsIn(html)],
    'style-src': ["'self'", "'unsafe-inline'"],
    'img-src': ["'self'", 'data:', 'blob:', 'https:', ...deployments],
    'media-src': ["'self'", 'data:', 'blob:'],
    'connect-src': ["'self'", 'data:', 'blob:', ...deployments],
    'object-src': ["'none'"],
    'base-uri': ["'none'"],
    'form-action': ["'self'"],
    'frame-ancestors': ["'none'"],
  });
}

const captchaPolicy = (html: string): string =>
  write({
    'default-src': ["'none'"],
    'script-src': [...scriptsIn(html), CAPTCHA_SERVICE],
    'style-src': ["'unsafe-inline'"],
    'frame-src': [CAPTCHA_SERVICE],
    'connect-src': ["'self'"],
    'base-uri': ["'none'"],
    'form-action': ["'none'"],
    'frame-ancestors': ["'self'"],
  });

export function writePagePolicies(folder: string, settings: Settings): void {
  const read = (page: string) => readFileSync(path.join(folder, page), 'utf8');
  const policies = {
    'index.html': appPolicy(read('index.html'), settings),
    'captcha.html': captchaPolicy(read('captcha.html')),
  };
  writeFileSync(path.join(folder, PAGE_POLICIES), `${JSON.stringify(policies, null, 2)}\n`);
}
