import { startsToastSwipe, toastSwipeTarget } from './toastSwipe';

test.each([
  ['a touch that trembles', 8, 0, false],
  ['a mostly vertical drag', 30, -31, false],
  ['a drag to the left', -9, 8, true],
])('%s starts a swipe: %#', (_, dx, dy, starts) => {
  expect(startsToastSwipe({ dx, dy })).toBe(starts);
});

test.each([
  ['short and slow', 60, 0.2, 0],
  ['short and fast', 60, 1, 400],
  ['long and slow to the left', -81, -0.1, -400],
  ['to the right, flicked back at the end', 90, -0.9, 400],
])('a release %s ends at %#', (_, dx, vx, target) => {
  expect(toastSwipeTarget({ dx, vx })).toBe(target);
});
