import { requireOptionalNativeModule } from 'expo';
import { asFinite, asRecord, asText } from '../utils/readFields';

/** `modules/apk-installer`. */
interface NativeInstaller {
  getInstallerInfo: () => unknown;
  download: (url: string, size: number) => Promise<void>;
  cancelDownload: () => Promise<void>;
  validateAndInstall: (sha256: string, versionCode: number) => Promise<string>;
  openUnknownAppSourcesSettings: () => Promise<void>;
  addListener: (event: string, listener: (payload: unknown) => void) => { remove: () => void };
}

export interface ApkInstallerSnapshot {
  /** The API level on Android. */
  sdk: number;
  isPermissionDeclared: boolean;
  /** The player allows this app to install others. */
  mayInstall: boolean;
}

export interface ApkNativeClient {
  /** As it is now; null where nothing can be installed. */
  readState: () => ApkInstallerSnapshot | null;
  download: (url: string, size: number, onProgress: (bytes: number, total: number) => void) => Promise<void>;
  /** Also keeps a package that has been loaded from being installed. */
  cancel: () => void;
  /** Refuses a package that is not the expected one. Tells how far the system has come with it. */
  install: (sha256: string, versionCode: number) => Promise<string>;
  openPermissionScreen: () => Promise<void>;
  /** Hears how an installation went on that waited for the player. */
  subscribeInstallStatus: (listener: (status: string) => void) => () => void;
}

const OWN_PACKAGE = 'com.pedravox.app';

function readState(native: NativeInstaller): ApkInstallerSnapshot | null {
  try {
    const info = asRecord(native.getInstallerInfo());
    const sdk = asFinite(info.sdkInt);
    if (info.available !== true || info.packageName !== OWN_PACKAGE || sdk === undefined) return null;
    return {
      sdk,
      isPermissionDeclared: info.permissionDeclared === true,
      mayInstall: info.canRequestPackageInstalls === true,
    };
  } catch {
    return null;
  }
}

async function download(
  native: NativeInstaller,
  ...[url, size, onProgress]: Parameters<ApkNativeClient['download']>
): Promise<void> {
  const progress = native.addListener('onDownloadProgress', (payload) => {
    const { bytesRead, bytesTotal } = asRecord(payload);
    onProgress(asFinite(bytesRead) ?? 0, asFinite(bytesTotal) || size);
  });
  try {
    await native.download(url, size);
  } finally {
    progress.remove();
  }
}

/** Null in a build without one: the scripts can be newer than the installed app around them. */
export function loadApkInstallerNative(): ApkNativeClient | null {
  const native = requireOptionalNativeModule<NativeInstaller>('ApkInstaller');
  if (!native || !readState(native)) return null;
  return {
    readState: () => readState(native),
    download: (...request) => download(native, ...request),
    cancel: () => void native.cancelDownload(),
    install: (sha256, versionCode) => native.validateAndInstall(sha256, versionCode),
    openPermissionScreen: () => native.openUnknownAppSourcesSettings(),
    subscribeInstallStatus: (listener) => {
      const subscription = native.addListener('onInstallStatus', (payload) =>
        listener(asText(asRecord(payload).status) ?? ''),
      );
      return () => subscription.remove();
    },
  };
}
