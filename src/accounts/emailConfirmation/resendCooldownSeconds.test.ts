import { resendCooldownSecondsFromError, resendCooldownSecondsFromSuccess } from './resendCooldownSeconds';

const NOW = Date.parse('2027-01-01T12:00:00Z');

test.each([
  [{ retryAfterSec: 120, cooldownSeconds: 30 }, 120],
  [{ retryAfter: '29.2' }, 30],
  [{ retryAfterSec: 0, cooldownSeconds: 30 }, 60],
  [{ cooldownSeconds: 'soon' }, 60],
  [null, 60],
])('after a sent link %j means %i s', (body, seconds) => {
  expect(resendCooldownSecondsFromSuccess(body)).toBe(seconds);
});

test.each([
  ['a body of any status', 500, { retryAfterSec: 45 }, {}, 45],
  ['no hint of another status', 500, {}, { 'retry-after': '30' }, undefined],
  ['seconds', 429, {}, { 'Retry-After': ' 30 ' }, 30],
  ['a date', 429, null, { 'retry-after': 'Fri, 01 Jan 2027 12:02:00 GMT' }, 120],
  ['a date in the past', 429, null, { 'retry-after': 'Fri, 01 Jan 2027 11:00:00 GMT' }, 1],
  ['seconds until the reset', 429, {}, { 'retry-after': 'soon', 'RateLimit-Reset': '70' }, 70],
  ['the reset as an epoch time', 429, {}, { 'ratelimit-reset': String(NOW / 1000 + 20) }, 20],
  ['no hint at all', 429, 'Too many requests', undefined, 900],
])('after a refusal: %s', (_, status, data, headers, seconds) => {
  expect(resendCooldownSecondsFromError({ response: { status, data, headers } }, NOW)).toBe(seconds);
});

test('no answer is no reason to wait', () => {
  expect(resendCooldownSecondsFromError(new Error('Network Error'))).toBeUndefined();
});
