/** Whatever a request or the app itself may have thrown. */
interface Failure {
  response?: { status?: unknown; data?: unknown };
  request?: unknown;
  isAxiosError?: boolean;
  code?: unknown;
  message?: unknown;
}

const OFFLINE_TEXT = 'Sem conexão com o servidor. Verifique sua internet e tente novamente.';
const SLOW_TEXT =
  'A conexão está lenta e o servidor não respondeu a tempo. Verifique sua internet e tente novamente.';
const SESSION_OVER_TEXT = 'Sessão expirada. Faça login novamente.';
const SIGN_IN_TEXT = 'Faça login para continuar.';

const TRANSLATIONS = new Map([
  ['Invalid refresh token', SESSION_OVER_TEXT],
  ['Refresh token required', SESSION_OVER_TEXT],
  ['No refresh token', SESSION_OVER_TEXT],
  ['Refresh cooldown active', 'Aguarde um instante e tente novamente.'],
  ['Authentication required', SIGN_IN_TEXT],
  ['User not found', 'Usuário não encontrado.'],
  ['Invalid credentials', 'E-mail ou senha incorretos.'],
  ['Idempotency-Key header is required', 'Chave de idempotência obrigatória. Tente novamente.'],
]);

const SERVICE_WORDS = /indisponível|unavailable|timeout|ECONNREFUSED|sem conexão|SMS|serviço/i;

const asRecord = (value: unknown): Record<string, unknown> =>
  typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : {};

const asFailure = (error: unknown): Failure => asRecord(error);

/** The players know the check of their identity by its name, not by the trade's letters. */
export const sanitizeUserFacingKycTerms = (text: string): string =>
  text
    .replace(/\s*\(KYC\)/gi, '')
    .replace(/\bKYC\b/gi, 'verificação de identidade')
    .replace(/Conheça seu cliente/gi, 'verificação de identidade');

function issueTexts(issues: unknown[], fallback: string): string {
  const texts = issues.map((issue) => asRecord(issue).message);
  return texts.filter((text) => typeof text === 'string' && text).join('\n') || fallback;
}

const issuesOf = (value: unknown): unknown[] | undefined =>
  [value, asRecord(value).issues].find((list): list is unknown[] => Array.isArray(list));

function parseJson(text: string): unknown {
  if (!/^\s*[[{]/.test(text)) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

function translate(text: string): string {
  const known = TRANSLATIONS.get(text.trim());
  if (known) return known;
  const lower = text.toLowerCase();
  if (lower.includes('invalid refresh token')) return SESSION_OVER_TEXT;
  if (lower.includes('authentication required')) return SIGN_IN_TEXT;
  return sanitizeUserFacingKycTerms(text);
}

function transportText({ response, request, isAxiosError, code, message }: Failure): string | undefined {
  if (response || !(isAxiosError || request)) return undefined;
  const isTimeout = code === 'ECONNABORTED' || code === 'ETIMEDOUT' || /timeout/i.test(String(message ?? ''));
  return isTimeout ? SLOW_TEXT : OFFLINE_TEXT;
}

/** What a screen says about a failed request, whichever shape the server gave its reason. */
export function getApiErrorMessage(error: unknown, fallback = 'Erro inesperado'): string {
  const failure = asFailure(error);
  const transport = transportText(failure);
  if (transport) return transport;

  const body = asRecord(failure.response?.data);
  // Of an answer without words the client says only which status it had.
  const raw = body.error ?? body.message ?? (failure.response ? undefined : failure.message);
  const issues = issuesOf(raw);
  if (issues) return issueTexts(issues, fallback);
  if (typeof raw !== 'string' || !raw) return fallback;

  const parsed = parseJson(raw);
  const parsedIssues = issuesOf(parsed);
  if (parsedIssues) return issueTexts(parsedIssues, fallback);
  const { message } = asRecord(parsed);
  return typeof message === 'string' ? message : translate(raw);
}

/** Whether the service is in trouble, and not what the player sent. */
export function isServiceUnavailableError(error: unknown): boolean {
  const { response, message } = asFailure(error);
  if (!response) return true;
  if (typeof response.status === 'number' && response.status >= 500) return true;
  return SERVICE_WORDS.test(String(asRecord(response.data).error ?? message ?? ''));
}
