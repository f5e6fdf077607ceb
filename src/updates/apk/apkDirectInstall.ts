import { create } from 'zustand';
import type { ApkNativeClient } from '../../platform/apkInstaller';
import {
  downloadPercent,
  failureForCode,
  phaseOfRejection,
  phaseOfStatus,
  type ApkInstallPhase,
} from './apkInstallPhase';
import { planApkInstall } from './planApkInstall';
import type { ApkArtifact } from './apkUpdateNotice';

/** Loads a package and hands it to the system. */
export function createApkDirectInstall(installer: ApkNativeClient | null) {
  const usePhase = create<ApkInstallPhase>(() => ({ kind: 'idle' }));
  const enter = (phase: ApkInstallPhase) => usePhase.setState(phase, true);
  const isAt = (kind: ApkInstallPhase['kind']) => usePhase.getState().kind === kind;
  /** What belongs to an earlier attempt is heard no more. */
  let attempt = 0;
  let wanted: ApkArtifact | null = null;

  async function runDirectApkUpdate(
    { download, install }: ApkNativeClient,
    file: ApkArtifact,
  ): Promise<void> {
    const own = ++attempt;
    const enterOwn = (phase: ApkInstallPhase) => {
      if (own === attempt) enter(phase);
    };
    enter({ kind: 'downloading', percent: 0 });
    try {
      await download(file.url, file.size, (bytes, total) =>
        enterOwn({ kind: 'downloading', percent: downloadPercent(bytes, total) }),
      );
      if (own !== attempt) return;
      enter({ kind: 'validating' });
      enterOwn(phaseOfStatus(await install(file.sha256, file.versionCode)));
    } catch (rejection) {
      enterOwn(phaseOfRejection(rejection));
    }
  }

  return {
    usePhase,

    /** False when the player needs a browser for it. */
    start(file: ApkArtifact | null, installedVersionCode: number | null): boolean {
      const plan = planApkInstall({ installer: installer?.readState() ?? null, file, installedVersionCode });
      if (!installer || !file || plan === 'browser') return false;
      if (plan === 'download') {
        void runDirectApkUpdate(installer, file);
        return true;
      }
      const own = ++attempt;
      wanted = file;
      enter({ kind: 'need-permission' });
      installer.openPermissionScreen().catch(() => {
        if (own === attempt) enter(failureForCode('PERMISSION'));
      });
      return true;
    },

    /** The player comes back to the app, perhaps from where installing is allowed. */
    resume(): void {
      if (!isAt('need-permission')) return;
      if (wanted && installer?.readState()?.mayInstall) void runDirectApkUpdate(installer, wanted);
      else enter(failureForCode('PERMISSION'));
    },

    cancel(): void {
      attempt += 1;
      installer?.cancel();
      enter({ kind: 'idle' });
    },

    /** Follows an installation that the player has to confirm. */
    follow: () =>
      installer?.subscribeInstallStatus((status) => {
        if (isAt('awaiting-user')) enter(phaseOfStatus(status));
      }),
  };
}
