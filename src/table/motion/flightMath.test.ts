/*
 * Pins down the numbers behind a tile's flight: how long and how high it goes, where its centre is
 * on the way, how its picture is scaled, and where it starts for each seat.
 */
import {
  flightCenterAt,
  flightScaleFor,
  flipRemainingFactor,
  seatAnchorPointFromRect,
  tileFlightDuration,
  tileFlightLift,
} from './flightMath';

/**
 * The centre lies 10 right of and 20 below the corner given.
 */
const at = (x: number, y: number) => ({ x, y, width: 20, height: 40 });

test.each([
  [0, 220, 12],
  [300, 248, 18],
  [900, 300, 28],
])('a flight of %i px down takes %i ms and rises by %i px', (distance, duration, lift) => {
  expect(tileFlightDuration(at(0, 0), at(0, distance))).toBe(duration);
  expect(tileFlightLift(at(0, 0), at(0, distance))).toBeCloseTo(lift);
});

// Halfway the straight line is at y 120, and the lift of 12 takes it to 108. Progress beyond 1 is
// held at the target.
test('a flight rises to its middle and ends on its target', () => {
  const path = [0, 0.5, 1, 7].map((progress) => flightCenterAt(at(0, 0), at(100, 200), progress, 12));
  expect(path).toEqual([
    { x: 10, y: 20 },
    { x: 60, y: 108 },
    { x: 110, y: 220 },
    { x: 110, y: 220 },
  ]);
});

// Upright, 20 × 40 needs 40 / 20 and 20 / 40 to become 40 × 20. A quarter turn already swaps the
// sides, so the scale is 1.
test.each([
  [0, { x: 2, y: 0.5 }],
  [180, { x: 2, y: 0.5 }],
  [-90, { x: 1, y: 1 }],
  [90, { x: 1, y: 1 }],
])('a picture turned by %i degrees covers its target', (degrees, scale) => {
  expect(flightScaleFor(20, 40, { x: 0, y: 0, width: 40, height: 20 }, degrees)).toEqual(scale);
});

test.each([
  [2, { x: 10, y: 0 }],
  [3, { x: 0, y: 20 }],
  [0, { x: 10, y: 40 }],
  [1, { x: 20, y: 20 }],
])('seen from seat 2, tiles of seat %i start at the side that faces the board', (seat, point) => {
  expect(seatAnchorPointFromRect(at(0, 0), seat, 2)).toEqual(point);
});

// After half the time an eighth is left. A duration of 0 leaves nothing to go.
test('an interrupted slide has less and less left to go', () => {
  expect([0, 80, 160, 500].map((elapsed) => flipRemainingFactor(elapsed, 160))).toEqual([1, 0.125, 0, 0]);
  expect(flipRemainingFactor(0, 0)).toBe(0);
});
