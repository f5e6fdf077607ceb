import { isMissingAccessSessionError } from '../sessionErrors';
import type { SocketDiagnosticReason } from './socketDiagnostics';

export type TerminalSocketKind = 'banned' | 'self_excluded' | 'credential_setup';

export type ConnectErrorKind =
  /** No token on the device. */
  | 'missing'
  /** The server takes no connections for the moment. */
  | 'unavailable'
  /** The server refused the access token. */
  | 'access_rejected'
  | TerminalSocketKind
  | 'transport';

const KINDS_BY_CODE: Partial<Record<string, ConnectErrorKind>> = {
  TEMPORARILY_UNAVAILABLE: 'unavailable',
  TOKEN_EXPIRED: 'access_rejected',
  INVALID_TOKEN: 'access_rejected',
  TOKEN_REVOKED: 'access_rejected',
  MISSING_TOKEN: 'access_rejected',
  BANNED: 'banned',
  ACCOUNT_CLOSED: 'banned',
  ACCOUNT_SUSPENDED: 'banned',
  SELF_EXCLUSION_RESTRICTED: 'self_excluded',
  CREDENTIAL_SETUP: 'credential_setup',
};

const KINDS_BY_MESSAGE: readonly [RegExp, ConnectErrorKind][] = [
  [/temporarily unavailable|temporariamente indispon/i, 'unavailable'],
  [/self_exclusion_restricted/i, 'self_excluded'],
  [/cadastre e-mail e senha/i, 'credential_setup'],
  [/token expired|invalid token|authentication required|token revoked|\bunauthorized\b/i, 'access_rejected'],
];

const REASONS_BY_KIND: Record<ConnectErrorKind, SocketDiagnosticReason> = {
  missing: 'connect_error_invalid',
  access_rejected: 'connect_error_invalid',
  credential_setup: 'connect_error_invalid',
  unavailable: 'connect_error_unavailable',
  banned: 'connect_error_revoked',
  self_excluded: 'connect_error_revoked',
  transport: 'connect_error_transport',
};

/** A refusal by the server carries its code in `data`, an error of the device has it on itself. */
function readError(value: unknown): { code: string; message: string } {
  if (typeof value !== 'object' || value === null) return { code: '', message: String(value ?? '') };
  const error = value as { code?: unknown; message?: unknown; data?: { code?: unknown } | null };
  const code = [error.data?.code, error.code].find((candidate) => typeof candidate === 'string' && candidate);
  return {
    code: typeof code === 'string' ? code : '',
    message: typeof error.message === 'string' ? error.message : '',
  };
}

export function classifySocketConnectError(error: unknown): ConnectErrorKind {
  if (isMissingAccessSessionError(error)) return 'missing';
  const { code, message } = readError(error);
  const byMessage = KINDS_BY_MESSAGE.find(([pattern]) => pattern.test(message));
  return KINDS_BY_CODE[code] ?? byMessage?.[1] ?? 'transport';
}

/** The kinds after which connecting again is of no use before the next sign-in. */
export function terminalSocketKind(error: unknown): TerminalSocketKind | null {
  const kind = classifySocketConnectError(error);
  return kind === 'banned' || kind === 'self_excluded' || kind === 'credential_setup' ? kind : null;
}

export function diagnosticReasonForConnectError(error: unknown): SocketDiagnosticReason {
  const { code, message } = readError(error);
  if (code === 'TOKEN_EXPIRED') return 'connect_error_expired';
  if (code === 'TOKEN_REVOKED') return 'connect_error_revoked';
  if (/token expired/i.test(message)) return 'connect_error_expired';
  if (/token revoked/i.test(message)) return 'connect_error_revoked';
  return REASONS_BY_KIND[classifySocketConnectError(error)];
}
