/*
 * Checks the arithmetic of a course without rendering: poses are taken at chosen times and
 * compared by where a corner lies, by their values, by the time left or by the turn. The helper's
 * flight lasts 250 ms.
 */
import { localFlight as flight } from '../../../../tests/helpers/localFlight';
import { courseAnew, firstCourse, flightBox, poseAt } from './flightCourse';

const box = flightBox(flight);
const course = firstCourse(flight, box);

/** Where the corner of the picture is drawn. */
const corner = ({ x, y, turn, scaleX, scaleY }: ReturnType<typeof poseAt>) => {
  // The corner lies half a box up and left of the centre. It is scaled first, then turned about
  // the centre; as y points down, a positive angle is clockwise.
  const angle = (turn * Math.PI) / 180;
  const [right, down] = [(-box.width / 2) * scaleX, (-box.height / 2) * scaleY];
  return [
    x + box.width / 2 + right * Math.cos(angle) - down * Math.sin(angle),
    y + box.height / 2 + right * Math.sin(angle) + down * Math.cos(angle),
  ].map((value) => Math.round(value * 100) / 100);
};

test('the picture covers the tile of the hand when it leaves, and that of the board when it arrives', () => {
  expect(corner(poseAt(course, 0))).toEqual([200, 500]);
  // Turned to the left, its upper left corner is the lower left one.
  expect(corner(poseAt(course, 250))).toEqual([60, 128]);
});

test('a tile that is aimed anew at the same place flies on as before', () => {
  const again = courseAnew(course, 100, flight, box);
  expect(again.durationMs).toBe(150);
  for (const ms of [0, 40, 90, 150]) {
    const before = Object.entries(poseAt(course, 100 + ms));
    const after = poseAt(again, ms);
    for (const [key, value] of before) expect(after[key as keyof typeof after]).toBeCloseTo(value);
  }
});

// With 230 of 250 ms gone, just 20 are left, which is raised to 80. A landed tile gets the 160 ms
// of a layout shift instead, whatever has elapsed.
test.each([
  ['a board that moves late', { landed: false }, 230, 80],
  ['a tile that lies already', { landed: true }, 250, 160],
])('%s leaves time for the way', (_, change, elapsedMs, durationMs) => {
  const moved = { ...flight, ...change, to: { ...flight.to, x: 90 } };
  expect(courseAnew(course, elapsedMs, moved, box).durationMs).toBe(durationMs);
});

test('a tile that is to lie the other way takes the short turn from how it is drawn', () => {
  const turned = { ...flight, toRotation: 180 };
  // The tile is drawn at -90 degrees, and 180 looks the same as -180, which is 90 away instead of
  // 270.
  expect(courseAnew(course, 250, turned, box).to.turn).toBe(-180);
});
