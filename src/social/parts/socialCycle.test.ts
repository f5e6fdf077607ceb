import { nextSocialCycleRetryMs, socialCycleTimeLeftMs, socialCycleTimerMs } from './socialCycle';

const DAY = { serverTime: '2027-01-01T23:59:50.000Z', cycleEnd: '2027-01-02T00:00:00.000Z' };

test.each([
  ['what the answer took is gone too', DAY, 4000, 6000],
  ['an answer can come after the end', DAY, 12_000, -2000],
  ['a clock that was set back does not lengthen the day', DAY, -5000, 10_000],
  ['no end', { ...DAY, cycleEnd: '' }, 0, null],
  ['no time of the server', { ...DAY, serverTime: 'agora' }, 0, null],
])('the time left of the day: %s', (_, cycle, elapsedMs, left) =>
  expect(socialCycleTimeLeftMs(cycle, elapsedMs)).toBe(left),
);

test('a month is more than a timer can wait, and no time is too little', () => {
  expect(socialCycleTimerMs(30 * 86_400_000)).toBe(2_147_000_000);
  expect(socialCycleTimerMs(0)).toBe(1);
});

test('a late new day is asked for ever less often', () => {
  const pauses = Array.from({ length: 11 }).reduce<number[]>(
    (before) => [...before, nextSocialCycleRetryMs(before.at(-1)!)],
    [50],
  );
  expect(pauses.slice(0, 4)).toEqual([50, 100, 200, 400]);
  expect(pauses.at(-1)).toBe(30_000);
});
