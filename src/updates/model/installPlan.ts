import type { InstallerState } from '../../platform/packageInstaller';
import type { PackageFile } from './packageNotice';

/** Older builds came without an installer that can be relied on. */
const FIRST_BUILD_WITH_INSTALLER = 39;
/** Since Android 8 the player allows each app by itself to install others. */
const PERMISSION_SDK = 26;

interface InstallSituation {
  installer: InstallerState | null;
  file: PackageFile | null;
  installedVersionCode: number | null;
}

/** Whether the app installs the package itself, has to be allowed to first, or sends the player to a browser. */
export function planInstall(situation: InstallSituation): 'browser' | 'permission' | 'download' {
  const { installer, file, installedVersionCode } = situation;
  if (!installer || !file || !installedVersionCode) return 'browser';
  if (installedVersionCode < FIRST_BUILD_WITH_INSTALLER || file.versionCode <= installedVersionCode)
    return 'browser';
  if (installer.sdk < PERMISSION_SDK) return 'download';
  if (!installer.isPermissionDeclared) return 'browser';
  return installer.mayInstall ? 'download' : 'permission';
}
