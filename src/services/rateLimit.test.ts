import { isGeneralApiRateLimitResponse, parseRateLimitRetryAfterMs } from './rateLimit';

const NOW = Date.parse('2027-01-01T12:00:00Z');

test.each([
  ['seconds', { 'retry-after': '5' }, 5000],
  ['a date ahead', { 'Retry-After': 'Fri, 01 Jan 2027 12:00:20 GMT' }, 20_000],
  ['a date in the past', { 'retry-after': 'Fri, 01 Jan 2027 11:00:00 GMT' }, 15_000],
  ['more than the longest wait', { 'retry-after': '120' }, 60_000],
  ['an unreadable wait beside a readable reset', { 'retry-after': 'soon', 'ratelimit-reset': '30' }, null],
  ['seconds until the reset', { 'ratelimit-reset': '30' }, 30_000],
  ['the reset as epoch seconds', { 'ratelimit-reset': String(NOW / 1000 + 20) }, 20_000],
  ['nothing', {}, null],
])('reads the wait from %s', (_, headers, wait) => {
  expect(parseRateLimitRetryAfterMs(headers, NOW)).toBe(wait);
});

test.each([
  ['the general code', 429, { code: 'GLOBAL_RATE_LIMITED' }, {}, true],
  [
    'the code of one action, with no requests left',
    429,
    { code: 'OTP_LIMIT' },
    { 'ratelimit-remaining': '0' },
    false,
  ],
  ['the text of one action', 429, { error: 'Aguarde para pedir outro código.' }, {}, false],
  ['an empty body with no requests left', 429, null, { 'ratelimit-remaining': '0' }, true],
  ['an empty body alone', 429, null, {}, false],
  ['another status', 503, { code: 'GLOBAL_RATE_LIMITED' }, {}, false],
])('tells the general limiter from others: %s', (_, status, body, headers, expected) => {
  expect(isGeneralApiRateLimitResponse(status, body, headers)).toBe(expected);
});
