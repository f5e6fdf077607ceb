import { readApiError } from './apiErrors';

const DEFAULT_COOLDOWN_MS = 15_000;
const MAX_COOLDOWN_MS = 60_000;
const GENERAL_LIMITER_CODE = 'GLOBAL_RATE_LIMITED';
const GENERAL_LIMITER_MESSAGE = 'Too many requests, please try again later';
/** Above this a reset value is an epoch time, not a number of seconds to wait. */
const EPOCH_SECONDS_FROM = 1_000_000_000;

export const HTTP_429_TOAST_ID = 'http-429';
export const HTTP_429_TOAST_MESSAGE = 'Muitas requisições. Aguarde um momento.';

export type ResponseHeaders = Record<string, unknown> | null | undefined;

let cooldownUntil = 0;

function readHeader(headers: ResponseHeaders, name: string): string | undefined {
  const value = headers?.[name.toLowerCase()] ?? headers?.[name];
  return value === undefined || value === null ? undefined : String(value);
}

export const clampCooldownMs = (ms: number): number =>
  Number.isFinite(ms) && ms > 0 ? Math.min(ms, MAX_COOLDOWN_MS) : DEFAULT_COOLDOWN_MS;

/** The limits of single actions answer 429 too; only the general limiter pauses the background polls. */
export function isGeneralApiRateLimitResponse(
  status: number | undefined,
  body: unknown,
  headers: ResponseHeaders,
): boolean {
  if (status !== 429) return false;
  const { code, error } = readApiError(body);
  if (code) return code === GENERAL_LIMITER_CODE;
  if (error) return error === GENERAL_LIMITER_MESSAGE;
  return readHeader(headers, 'RateLimit-Remaining') === '0';
}

export function parseRetryAfterMs(headers: ResponseHeaders, now = Date.now()): number | null {
  const retryAfter = readHeader(headers, 'Retry-After')?.trim() ?? '';
  if (/^\d+$/.test(retryAfter)) return clampCooldownMs(Number(retryAfter) * 1000);
  const date = Date.parse(retryAfter);
  return Number.isNaN(date) ? null : clampCooldownMs(date - now);
}

export function parseRateLimitRetryAfterMs(headers: ResponseHeaders, now = Date.now()): number | null {
  if (readHeader(headers, 'Retry-After') !== undefined) return parseRetryAfterMs(headers, now);
  const reset = Number.parseInt(readHeader(headers, 'RateLimit-Reset') ?? '', 10);
  if (!(reset > 0)) return null;
  return clampCooldownMs(reset > EPOCH_SECONDS_FROM ? reset * 1000 - now : reset * 1000);
}

export function noteApiRateLimited(waitMs?: number | null, now = Date.now()): void {
  cooldownUntil = Math.max(cooldownUntil, now + clampCooldownMs(waitMs ?? 0));
}

export const remainingApiRateLimitMs = (now = Date.now()): number => Math.max(0, cooldownUntil - now);

export const isApiRateLimited = (now = Date.now()): boolean => remainingApiRateLimitMs(now) > 0;

export function isBackgroundPollPath(requestPath: string): boolean {
  const path = requestPath.split('?')[0];
  if (/(\/auth\/me|\/game\/active|\/game\/config|\/game\/tournaments)$/.test(path)) return true;
  return path.includes('/game/tournaments/') && /\/(bracket|my-result|unseen)$/.test(path);
}
