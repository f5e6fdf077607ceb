/*
 * Checks the timetable of a round's end: which phase stands at a given time, how the server's
 * clock shifts it, and when the match result may follow. The functions take the time as an
 * argument, so the tests pass fixed numbers and need no fake timers. The expected values sit on
 * both sides of the phase limits, which belong to the later phase.
 */
import {
  buildPresentationEndsAt,
  computeFinalUiDelayMs,
  countdownProgress,
  countdownSecondsFromRemainingMs,
  elapsedSinceServerInstant,
  nextPresentationOffset,
  remainingPresentationMs,
  roundVisualAtElapsed,
} from './roundPacing';

test.each([
  ['won', 0, 'batida-impact', false],
  ['won', 699, 'batida-impact', false],
  ['won', 700, 'batida-impact', true],
  ['won', 1300, 'batida-badge', true],
  ['won without a tile', 0, 'batida-badge', true],
  ['blocked', 349, 'tranca-open', true],
  ['blocked', 350, 'tranca-body', true],
  ['blocked', 3549, 'tranca-body', true],
  ['blocked', 3550, 'finale', true],
])('a round %s stands after %d ms at "%s"', (end, elapsedMs, phase, plateVisible) => {
  // "won without a tile" matches neither comparison, so both flags are false and the impact phase
  // is skipped.
  const round = { blocked: end === 'blocked', hasWinningTile: end === 'won' };
  expect(roundVisualAtElapsed({ ...round, elapsedMs })).toEqual({ phase, plateVisible });
});

test.each([true, false])('with less motion the end stands from the start (blocked: %s)', (blocked) => {
  const visual = roundVisualAtElapsed({ elapsedMs: 0, blocked, hasWinningTile: !blocked, reduced: true });
  expect(visual).toEqual({ phase: 'finale', plateVisible: true });
});

test.each([
  [false, 'batida-badge'],
  [true, 'finale'],
])('the last phase stays for 800 ms, also in the last round (blocked: %s)', (blocked, lastPhase) => {
  for (const matchOver of [false, true]) {
    // With a start of 0 the end equals the whole pause. A won round is asked at 4400 ms, or 3200
    // in the last round; a blocked one at 6200 or 3700, just past the 3550 where its finale
    // begins.
    const elapsedMs = buildPresentationEndsAt(blocked, matchOver, 0) - 800;
    expect(roundVisualAtElapsed({ elapsedMs, blocked, hasWinningTile: true }).phase).toBe(lastPhase);
  }
});

test('times count on the clock of the server', () => {
  const now = 1_000_000;
  // The server stands at 1,005,000 here, 3000 after the instant. Without the offset the instant
  // lies ahead, and the result stops at 0.
  expect(elapsedSinceServerInstant(1_002_000, 5000, now)).toBe(3000);
  expect(elapsedSinceServerInstant(1_002_000, 0, now)).toBe(0);
  expect(remainingPresentationMs(1_007_000, now, 5000)).toBe(2000);
  expect(remainingPresentationMs(1_007_000, now, 9000)).toBe(0);
  expect(remainingPresentationMs(1_007_000, now, Number.NaN)).toBe(7000);
});

test('a running presentation takes over only a large change of the clock', () => {
  // 599 is 499 away and is ignored; 600 is exactly 500 away and counts.
  expect(nextPresentationOffset(100, 599)).toBe(100);
  expect(nextPresentationOffset(100, 600)).toBe(600);
  expect(nextPresentationOffset(100, -400)).toBe(-400);
  expect(nextPresentationOffset(100, Number.NaN)).toBe(100);
});

test('the countdown shows begun seconds and never less than nothing', () => {
  // `map` also hands over the index, so a second parameter of this function would receive it. -50
  // rounds up to -0, which `Math.max` turns into the 0 that `toEqual` demands.
  expect([0, 1, 1000, 1001, -50].map(countdownSecondsFromRemainingMs)).toEqual([0, 1, 1, 2, 0]);
  expect(countdownProgress(3500, 7000)).toBe(0.5);
  expect(countdownProgress(8000, 7000)).toBe(1);
  expect(countdownProgress(100, 0)).toBe(0);
});

test('only the last round holds the result of the match back', () => {
  const presentationEndsAt = 1_001_200;
  expect(computeFinalUiDelayMs({ matchOver: true, presentationEndsAt }, 900_000, 100_000)).toBe(1200);
  expect(computeFinalUiDelayMs({ matchOver: false, presentationEndsAt }, 900_000, 100_000)).toBe(0);
  expect(computeFinalUiDelayMs(null)).toBe(0);
});
