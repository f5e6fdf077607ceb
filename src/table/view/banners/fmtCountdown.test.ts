import { fmtCountdown } from './fmtCountdown';

test.each([
  [-1, '0:00'],
  [59_000, '0:59'],
  [61_001, '1:02'],
  [600_000, '10:00'],
])('%d ms left are shown as %s', (leftMs, text) => {
  jest.useFakeTimers({ now: 1_000_000 });
  expect(fmtCountdown(Date.now() + leftMs)).toBe(text);
  jest.useRealTimers();
});
