import assert from 'node:assert';
import { execSync } from 'node:child_process';
import path from 'node:path';
import type { ConfigContext, ExpoConfig } from 'expo/config';

function readGitCommit(): string {
  try {
    return execSync('git rev-parse HEAD', { stdio: ['ignore', 'pipe', 'ignore'] })
      .toString()
      .trim();
  } catch {
    return '';
  }
}

/** Referrals, invites and the way back from the identity partner: all else that is mailed is for the browser. */
const LINK_PATHS = [{ path: '/' }, { pathPrefix: '/convite/' }, { path: '/identidade' }];

/** The links that open the phone app, on the host that the build names. */
function appLinks() {
  const host = process.env.EXPO_PUBLIC_APP_LINK_HOST || 'app.pedravox.example';
  return {
    action: 'VIEW',
    autoVerify: true,
    data: LINK_PATHS.map((place) => ({ scheme: 'https', host, ...place })),
    category: ['BROWSABLE', 'DEFAULT'],
  };
}

/** Where phones look for newer scripts, and whose they take; a build without an address runs those that it came with. */
function scriptUpdates(): ExpoConfig['updates'] {
  const { PEDRAVOX_UPDATES_URL: url, PEDRAVOX_UPDATES_CERTIFICATE: certificate } = process.env;
  if (!url) return { enabled: false };
  assert(
    certificate,
    'PEDRAVOX_UPDATES_URL needs PEDRAVOX_UPDATES_CERTIFICATE: without it phones would run scripts of anybody.',
  );
  return {
    url,
    codeSigningCertificate: path.relative(__dirname, path.resolve(certificate)),
    codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
  };
}

/** app.json, and what each build adds: where its links point, and the commit that its scripts come from. */
export default ({ config }: ConfigContext): ExpoConfig => ({
  ...(config as ExpoConfig),
  android: {
    ...config.android,
    intentFilters: [appLinks()],
    googleServicesFile: process.env.PEDRAVOX_GOOGLE_SERVICES_FILE || undefined,
  },
  updates: scriptUpdates(),
  extra: {
    ...config.extra,
    embeddedGitCommit: process.env.PEDRAVOX_GIT_COMMIT || readGitCommit(),
    // Under this name the push service's own module looks for it as well.
    eas: { projectId: process.env.PEDRAVOX_PUSH_PROJECT_ID || undefined },
  },
});
