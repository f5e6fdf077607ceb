import { startsToastSwipe, toastSwipeTarget } from './toastSwipe';

test.each([
  ['a touch that trembles starts nothing', 8, 0, false],
  ['a mostly vertical drag starts nothing', 30, -31, false],
  ['a drag to the side starts a swipe', -9, 8, true],
])('%s', (_, dx, dy, starts) => {
  expect(startsToastSwipe({ dx, dy })).toBe(starts);
});

test.each([
  ['short and slow: stays', 60, 0.2, 0],
  ['short and fast: goes', 60, 1, 400],
  ['long and slow to the left: goes left', -81, -0.1, -400],
  ['to the right, flicked back at the end: goes right', 90, -0.9, 400],
])('%s', (_, dx, vx, target) => {
  expect(toastSwipeTarget({ dx, vx })).toBe(target);
});
