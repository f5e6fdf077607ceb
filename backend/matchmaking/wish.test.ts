import { readWish } from './wish';

test.each([
  [{ lat: -23.5, lng: -46.6 }, true],
  [{ lat: 90, lng: -180 }, true],
  [{ lat: 90.1, lng: 0 }, false],
  [{ lat: 0, lng: 181 }, false],
  [{ lat: '0', lng: 0 }, false],
  [null, false],
])('the position %j is one on this globe: %s', (gps, expected) => {
  expect(readWish({ gps }).hasPosition).toBe(expected);
});
