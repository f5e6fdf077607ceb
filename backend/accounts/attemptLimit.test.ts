import { manualClock } from '../testing/manualClock';
import { AttemptLimit } from './attemptLimit';

test('ever new keys push out the idle ones, and none that is still tried', () => {
  const limit = new AttemptLimit(manualClock(), { limit: 1, windowMs: 1000 });
  const flood = () => {
    for (let time = 0; time < 60_000; time += 1) limit.take(`${Math.random()}`);
  };
  expect([limit.take('idle'), limit.take('busy')]).toEqual([true, true]);
  flood();
  expect(limit.take('busy')).toBe(false);
  flood();
  expect([limit.isSpent('idle'), limit.isSpent('busy')]).toEqual([false, true]);
});
