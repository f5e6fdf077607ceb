import { appBuildNumber, appVersion, embeddedGitCommit } from '../../platform/appInfo';
import { readUpdateInfo } from '../../platform/scriptUpdates';
import { isUuid } from './isUuid';

/** Which app this is, as far as it is known: the server counts and compares these texts. */
export interface ClientVersion {
  platform: 'android';
  apkVersion?: string;
  versionCode?: string;
  runtimeVersion?: string;
  updateId?: string;
  jsCommit?: string;
}

const APP_VERSION = /^[a-z\d][a-z\d.+-]{0,39}$/i;
const BUILD_NUMBER = /^\d{1,12}$/;
/** A fingerprint, or a version number with an optional suffix. */
const RUNTIME_VERSION = /^(?:[\da-f]{40}|\d+(?:\.\d+){1,3}(?:[-+][a-z\d.-]{1,40})?)$/i;
const GIT_COMMIT = /^[\da-f]{7,40}$/i;

const matching = (value: string | null | undefined, pattern: RegExp) =>
  value && pattern.test(value) ? value : undefined;

export function readClientVersion(): ClientVersion {
  const { updateId, runtimeVersion } = readUpdateInfo();
  return {
    platform: 'android',
    apkVersion: matching(appVersion(), APP_VERSION),
    versionCode: matching(appBuildNumber(), BUILD_NUMBER),
    runtimeVersion: matching(runtimeVersion, RUNTIME_VERSION),
    updateId: isUuid(updateId) ? updateId : undefined,
    jsCommit: matching(embeddedGitCommit, GIT_COMMIT),
  };
}
