export const SESSION_RELOGIN_MESSAGE = 'Sua sessão expirou, entre de novo';
export const SESSION_REQUIRED_MESSAGE = 'Sessão ausente';
export const UNSTABLE_CONNECTION_MESSAGE = 'Conexão instável, tente de novo';

/** No access token on the device: the player has to sign in. */
export class SessionRequiredError extends Error {
  readonly code = 'SESSION_REQUIRED';
  override readonly name = 'SessionRequiredError';

  constructor() {
    super(SESSION_REQUIRED_MESSAGE);
  }
}

/** The connection is being restored elsewhere: the player only has to try again. */
export class UnstableConnectionError extends Error {
  readonly code = 'UNSTABLE_CONNECTION';
  override readonly name = 'UnstableConnectionError';

  constructor() {
    super(UNSTABLE_CONNECTION_MESSAGE);
  }
}

const messageOf = (value: unknown): string => {
  if (typeof value !== 'object' || value === null) return String(value);
  const { message } = value as { message?: unknown };
  return typeof message === 'string' ? message : '';
};

function isErrorLike(value: unknown, code: string, name: string, message: string): boolean {
  if (messageOf(value) === message) return true;
  if (typeof value !== 'object' || value === null) return false;
  const error = value as { code?: unknown; name?: unknown };
  return error.code === code || error.name === name;
}

export const isUnstableConnectionError = (value: unknown): boolean =>
  isErrorLike(value, 'UNSTABLE_CONNECTION', 'UnstableConnectionError', UNSTABLE_CONNECTION_MESSAGE);

export const isMissingAccessSessionError = (value: unknown): boolean =>
  isErrorLike(value, 'SESSION_REQUIRED', 'SessionRequiredError', SESSION_REQUIRED_MESSAGE);

export const isSocketSessionError = (value: unknown): boolean =>
  isMissingAccessSessionError(value) ||
  /authentication required|invalid token|sess[ãa]o ausente/i.test(messageOf(value));

/** The text for a player who must sign in again, or null when that would not help. */
export const sessionReloginMessage = (value: unknown): string | null =>
  !isUnstableConnectionError(value) && isSocketSessionError(value) ? SESSION_RELOGIN_MESSAGE : null;
