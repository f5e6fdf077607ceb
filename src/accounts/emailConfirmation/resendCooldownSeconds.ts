import { httpStatus } from '../../services/apiErrors';

const USUAL_SECONDS = 60;
/** For a refusal that does not say how long. */
const REFUSED_SECONDS = 900;
/** Above this a reset value is an epoch time, not a number of seconds to wait. */
const EPOCH_SECONDS_FROM = 1_000_000_000;

type Fields = Record<string, unknown> | null | undefined;

interface Refusal {
  response?: { data?: Fields; headers?: Fields };
}

function positiveSeconds(value: unknown): number | undefined {
  const seconds = typeof value === 'string' ? Number(value) : value;
  return typeof seconds === 'number' && Number.isFinite(seconds) && seconds > 0
    ? Math.ceil(seconds)
    : undefined;
}

const secondsInBody = (body: Fields): number | undefined =>
  positiveSeconds(body?.retryAfterSec ?? body?.cooldownSeconds ?? body?.retryAfter);

/** Browsers write the names of headers in lower case, the phone as the server does. */
function headerText(headers: Fields, name: string): string {
  const found = Object.entries(headers ?? {}).find(([header]) => header.toLowerCase() === name);
  return String(found?.[1] ?? '').trim();
}

const secondsUntil = (time: number, now: number): number => Math.max(1, Math.ceil((time - now) / 1000));

function secondsInRetryAfter(text: string, now: number): number | undefined {
  if (/^\d+$/.test(text) && Number(text) > 0) return Number(text);
  const date = Date.parse(text);
  return Number.isNaN(date) ? undefined : secondsUntil(date, now);
}

function secondsInReset(text: string, now: number): number | undefined {
  const reset = /^\d+$/.test(text) ? Number(text) : 0;
  if (reset > EPOCH_SECONDS_FROM) return secondsUntil(reset * 1000, now);
  return reset > 0 ? reset : undefined;
}

export const resendCooldownSecondsFromSuccess = (body: unknown): number =>
  secondsInBody(body as Fields) ?? USUAL_SECONDS;

/** Nothing when the failure is no reason to wait. */
export function resendCooldownSecondsFromError(error: unknown, now = Date.now()): number | undefined {
  const { data, headers } = (error as Refusal | null)?.response ?? {};
  const seconds = secondsInBody(data);
  if (seconds !== undefined || httpStatus(error) !== 429) return seconds;
  return (
    secondsInRetryAfter(headerText(headers, 'retry-after'), now) ??
    secondsInReset(headerText(headers, 'ratelimit-reset'), now) ??
    REFUSED_SECONDS
  );
}
