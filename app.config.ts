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

/** app.json, and the commit that the scripts were built from. */
export default ({ config }: ConfigContext): ExpoConfig => ({
  ...(config as ExpoConfig),
  extra: { ...config.extra, embeddedGitCommit: process.env.PEDRAVOX_GIT_COMMIT || readGitCommit() },
});
