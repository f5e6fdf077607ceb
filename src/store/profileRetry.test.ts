import { profileRetryDelayMs } from './profileRetry';

test.each([
  ['the first retry', 0, 503, 0, 1000],
  ['the last one', 4, undefined, 0, 16_000],
  ['no answer during the cooldown', 0, undefined, 9000, 9000],
  ['a cooldown shorter than the step', 4, 429, 9000, 16_000],
  ['trouble that has nothing to do with the cooldown', 0, 503, 9000, 1000],
])('waits for %s', (_, attempt, status, cooldown, delay) => {
  expect(profileRetryDelayMs(attempt, status, cooldown)).toBe(delay);
});
