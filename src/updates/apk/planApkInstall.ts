import type { ApkInstallerSnapshot } from '../../platform/apkInstaller';
import type { ApkArtifact } from './apkUpdateNotice';

/** Older builds came without an installer that can be relied on. */
const MIN_NATIVE_INSTALLER_VERSION_CODE = 39;
/** Since Android 8 the player allows each app by itself to install others. */
const PERMISSION_SDK = 26;

interface InstallSituation {
  installer: ApkInstallerSnapshot | null;
  file: ApkArtifact | null;
  installedVersionCode: number | null;
}

/** Whether the app installs the package itself, has to be allowed to first, or sends the player to a browser. */
export function planApkInstall(situation: InstallSituation): 'browser' | 'permission' | 'download' {
  const { installer, file, installedVersionCode } = situation;
  if (!installer || !file || !installedVersionCode) return 'browser';
  if (installedVersionCode < MIN_NATIVE_INSTALLER_VERSION_CODE || file.versionCode <= installedVersionCode)
    return 'browser';
  if (installer.sdk < PERMISSION_SDK) return 'download';
  if (!installer.isPermissionDeclared) return 'browser';
  return installer.mayInstall ? 'download' : 'permission';
}
