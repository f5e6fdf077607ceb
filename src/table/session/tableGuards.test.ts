/*
 * Checks that failures inside guarded callbacks, animations and timers are recorded instead of
 * thrown. Telemetry is mocked, so the tests count its calls, and `mend` shows when the failure
 * handler runs.
 */
import { recordTableEvent } from '../../services/diagnostics/tableTelemetry';
import { guardTableAnimation, guardTableCallback, tableInterval, tableTimeout } from './tableGuards';

jest.mock('../../services/diagnostics/tableTelemetry', () => ({ recordTableEvent: jest.fn() }));

const GAME = '0b7f2c1e-1111-4222-8333-444455556666';
const fail = () => {
  throw new Error('undefined is not a function');
};

afterEach(() => jest.useRealTimers());

test('a callback keeps its arguments and result; one that fails is recorded and mended', () => {
  const mend = jest.fn();
  const add = guardTableCallback('socket', (a: number, b: number) => a + b, GAME, mend);
  expect(add(2, 3)).toBe(5);
  expect(mend).not.toHaveBeenCalled();
  expect(guardTableCallback('sound', fail, GAME, mend)()).toBeUndefined();
  expect(mend).toHaveBeenCalledTimes(1);
  expect(jest.mocked(recordTableEvent).mock.calls).toEqual([
    ['table_callback_error', { gameId: GAME, source: 'sound' }],
  ]);
});

test('an animation starts at once, and neither its start nor its end can break the screen', () => {
  const mend = jest.fn();
  // Here the body succeeds and `fail` is the clean-up it returns. A failing clean-up is recorded,
  // but `mend` is not run for it.
  const cleanUp = guardTableAnimation(() => fail, GAME, mend);
  expect(cleanUp).not.toThrow();
  expect(mend).not.toHaveBeenCalled();
  // Now the body itself throws, so there is no clean-up to hand back and `mend` runs once.
  expect(guardTableAnimation(fail, GAME, mend)).toBeUndefined();
  expect(mend).toHaveBeenCalledTimes(1);
  expect(recordTableEvent).toHaveBeenCalledTimes(2);
});

test('a timer that fails goes on', () => {
  jest.useFakeTimers();
  // Cleared before it is due, so it adds no record.
  clearTimeout(tableTimeout(fail, 10));
  const interval = tableInterval(fail, 100);
  jest.advanceTimersByTime(300);
  clearInterval(interval);
  jest.advanceTimersByTime(300);
  // The interval fails at 100, 200 and 300 ms and keeps running after each; once cleared, the
  // second 300 ms add nothing.
  expect(recordTableEvent).toHaveBeenCalledTimes(3);
});
