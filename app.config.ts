import { execSync } from 'node:child_process';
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

/** Invite links open the phone app on the host that the build names. */
const appLinks = () => ({
  action: 'VIEW',
  autoVerify: true,
  data: [{ scheme: 'https', host: process.env.EXPO_PUBLIC_APP_LINK_HOST || 'app.pedravox.example' }],
  category: ['BROWSABLE', 'DEFAULT'],
});

/** Where phones look for newer scripts; a build without an address runs those that it came with. */
const updates = process.env.PEDRAVOX_UPDATES_URL
  ? { url: process.env.PEDRAVOX_UPDATES_URL }
  : { enabled: false };

/** app.json, and what each build adds: where its links point, and the commit that its scripts come from. */
export default ({ config }: ConfigContext): ExpoConfig => ({
  ...(config as ExpoConfig),
  android: {
    ...config.android,
    intentFilters: [appLinks()],
    googleServicesFile: process.env.PEDRAVOX_GOOGLE_SERVICES_FILE || undefined,
  },
  updates,
  extra: {
    ...config.extra,
    embeddedGitCommit: process.env.PEDRAVOX_GIT_COMMIT || readGitCommit(),
    // Under this name the push service's own module looks for it as well.
    eas: { projectId: process.env.PEDRAVOX_PUSH_PROJECT_ID || undefined },
  },
});
