import { WEB_DOMAIN } from '../../utils/buildSettings';
import { asRecord, asText } from '../../utils/readFields';
import { packageAddress } from './ownAddress';

/** An Android package that the app can install itself. */
export interface ApkArtifact {
  url: string;
  versionCode: number;
  /** Bytes. */
  size: number;
  /** 64 lower-case hexadecimal digits. */
  sha256: string;
}

/** The service wants players to install a newer package. */
export interface ApkUpdateServerConfig {
  isMandatory: boolean;
  /** Older builds are meant. */
  minVersionCode: number;
  downloadPage: string;
  file: ApkArtifact | null;
}

const LARGEST_PACKAGE = 2_000_000_000;

const asCount = (value: unknown, most = Number.MAX_SAFE_INTEGER): number | null =>
  Number.isInteger(value) && (value as number) > 0 && (value as number) <= most ? (value as number) : null;

function readFile(record: Partial<Record<string, unknown>>): ApkArtifact | null {
  const url = packageAddress(asText(record.apkUrl) ?? '');
  const versionCode = asCount(record.versionCode);
  const size = asCount(record.size, LARGEST_PACKAGE);
  const sha256 = (asText(record.sha256) ?? '').trim().toLowerCase();
  return url && versionCode && size && /^[0-9a-f]{64}$/.test(sha256)
    ? { url, versionCode, size, sha256 }
    : null;
}

/** None unless it is switched on and says which builds it means. */
export function normalizeApkUpdateServerConfig(reply: unknown): ApkUpdateServerConfig | null {
  const record = asRecord(reply);
  const minVersionCode = asCount(record.minAndroidVersionCode);
  if (record.enabled !== true || !minVersionCode) return null;
  return {
    isMandatory: record.mandatory === true,
    minVersionCode,
    downloadPage: asText(record.downloadUrl)?.trim() || `https://${WEB_DOMAIN}/downloads/pedravox.apk`,
    file: readFile(record),
  };
}

/** Of the installed app; null when the system does not tell it. */
export function parseNativeBuildVersion(buildNumber: string | null): number | null {
  const digits = buildNumber?.trim() ?? '';
  return /^\d+$/.test(digits) ? asCount(Number(digits)) : null;
}

export type ApkUpdatePresentation = 'none' | 'optional' | 'mandatory';

interface NoticeSituation {
  notice: ApkUpdateServerConfig | null;
  installedVersionCode: number | null;
  /** The player is in the middle of something. */
  isBlocked: boolean;
  isInLobby: boolean;
  /** The player has put it off. */
  isPutOff: boolean;
}

export function resolveApkUpdatePresentation(situation: NoticeSituation): ApkUpdatePresentation {
  const { notice, installedVersionCode, isBlocked, isInLobby, isPutOff } = situation;
  const isMeant = notice && installedVersionCode && installedVersionCode < notice.minVersionCode;
  if (!isMeant || isBlocked) return 'none';
  if (notice.isMandatory) return 'mandatory';
  return isInLobby && !isPutOff ? 'optional' : 'none';
}
