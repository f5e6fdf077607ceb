/** The JSON body of a refused request; either field may be missing. */
export interface ApiErrorBody {
  error?: string;
  code?: string;
}

interface HttpFailure {
  response?: { status?: unknown; data?: unknown };
  /** The client itself has refused the request. */
  wasNeverSent?: boolean;
}

const responseOf = (failure: unknown) =>
  typeof failure === 'object' && failure !== null ? (failure as HttpFailure).response : undefined;

const textField = (body: unknown, field: keyof ApiErrorBody): string | undefined => {
  const value =
    typeof body === 'object' && body !== null ? (body as Record<string, unknown>)[field] : undefined;
  return typeof value === 'string' && value ? value : undefined;
};

export function httpStatus(failure: unknown): number | undefined {
  const status = responseOf(failure)?.status;
  return typeof status === 'number' ? status : undefined;
}

/** No answer came, or the service broke while it answered: it may have done all the same what it was asked. */
export function mayHaveActed(failure: unknown): boolean {
  if ((failure as HttpFailure | null | undefined)?.wasNeverSent) return false;
  const status = httpStatus(failure);
  return status === undefined || status >= 500;
}

export const getApiErrorCode = (failure: unknown): string | undefined =>
  textField(responseOf(failure)?.data, 'code');

export const readApiError = (body: unknown): ApiErrorBody => ({
  error: textField(body, 'error'),
  code: textField(body, 'code'),
});

export const SESSION_EXPIRED_MESSAGE = 'Sessão expirada. Faça login novamente.';
const GENERIC_FAILURE_MESSAGE = 'Não foi possível concluir. Tente novamente.';

const SESSION_TEXTS = [
  'missing or invalid authorization',
  'invalid or expired token',
  'invalid refresh token',
  'sessão expirada',
];

/** Keeps Portuguese texts of the server and replaces technical English ones. */
export function userFacingApiError(serverText: string | null | undefined, status?: number): string {
  const text = (serverText ?? '').trim();
  const lower = text.toLowerCase();
  if (status === 401 || SESSION_TEXTS.some((part) => lower.includes(part))) return SESSION_EXPIRED_MESSAGE;
  if (!text) return GENERIC_FAILURE_MESSAGE;
  if (/[\u00C0-\u00FF]/.test(text) || /\b(senha|saldo|convite|aguarde)\b/i.test(text)) return text;
  const technical = /\b(missing|invalid|unauthorized|forbidden|error|header|token|required)\b/i.test(text);
  return technical && /^[\x00-\x7F]*$/.test(text) ? GENERIC_FAILURE_MESSAGE : text;
}
