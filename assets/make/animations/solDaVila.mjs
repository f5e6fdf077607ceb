/*
 * Builds the winning scene of a sunrise behind a hillside as a Lottie animation of 75 frames.
 * solDaVila lists the layers from back to front, and that order does the hiding: sun, tile and
 * streets all rise from behind the hills, which come last. Sky and hills share badge, so the round
 * picture grows as one piece, and ground cuts the hills to the circle of the sky. LANDS is the
 * frame in which the tile comes down, and the birds take off with it.
 */
import {
  along,
  animation,
  box,
  curve,
  fill,
  gradient,
  keys,
  layer,
  line,
  oval,
  settle,
  shape,
  stroke,
} from './lottie.mjs';
import { tile } from './tile.mjs';

const CENTER = [384, 366];
const RADIUS = 326;
const LANDS = 15;

/** The ground, from a hilltop down to the round edge of the badge. */
function ground(edge, top, color) {
  // Half of the chord that the level `edge` cuts from the circle comes from this angle. For 46 it
  // is about 8 degrees and `half` about 323. An edge beyond RADIUS gives NaN.
  const angle = Math.asin(edge / RADIUS);
  const half = Math.cos(angle) * RADIUS;
  // `top` is the height of the control points, not of the hill: the crest lies at (edge + 3 * top)
  // / 4, so 46 and -14 give 1, just under the middle of the badge.
  const hill = `M${-half} ${edge}C${-half / 2} ${top} ${half / 2} ${top} ${half} ${edge}`;
  return shape(curve(`${hill}${along(RADIUS, angle, Math.PI - angle)}Z`), color);
}

const badge = {
  at: CENTER,
  scale: settle(0, [80, 80], [100, 100], { frames: 5, past: 0.2, rest: 7 }),
  opacity: keys([0, 0, 'even'], [2, 100]),
};

/**
 * The golden oval is 22 wider than the sky, which leaves a ring of 11 all round. The sky's last
 * colour is reached at y 44, low enough for the hills to cover what follows.
 */
const sky = () =>
  layer(
    'Sky',
    [
      shape(oval(0, 8, 2 * RADIUS + 22), fill('#03100A')),
      shape(
        oval(0, 0, 2 * RADIUS + 22),
        gradient({ 0: '#F6DF9E', 0.5: '#C4923A', 1: '#8A6220' }, [-234, -246], [236, 254]),
      ),
      shape(
        oval(0, 0, 2 * RADIUS),
        gradient({ 0: '#16304F', 0.4: '#6B3A5C', 0.75: '#D9693A', 1: '#F4B04F' }, [0, -316], [0, 44]),
      ),
    ],
    badge,
  );

/**
 * Stands at the sun's final place and does not rise with it; the rays are fully visible at frame
 * 14, when the sun has all but arrived.
 */
const rays = () =>
  layer(
    'Rays',
    [
      shape(
        Array.from({ length: 16 }, (_, at) => {
          const angle = (at / 16) * 2 * Math.PI;
          const point = (radius, by) => [Math.cos(angle + by) * radius, Math.sin(angle + by) * radius];
          // Narrow at the disc and wider outside. The inner radius of 138 lies between the disc's
          // 129 and the halo's 148, so the halo covers the root of each ray. Long and short rays
          // take turns.
          return line([
            point(138, -0.05),
            point(at % 2 ? 186 : 204, -0.1),
            point(at % 2 ? 186 : 204, 0.1),
            point(138, 0.05),
          ]);
        }),
        fill('#FFE6A6', 75),
      ),
    ],
    {
      from: 6,
      at: [384, 250],
      scale: keys([6, [40, 40], 'out'], [18, [104, 104], 'both'], [26, [100, 100]]),
      turn: keys([6, -50, 'out'], [46, 0]),
      opacity: keys([6, 0, 'even'], [14, 100]),
    },
  );

/**
 * Starts with its disc wholly below the crest of the hills, at y 367 on the stage: the disc's top
 * is then at 371.
 */
const sun = () =>
  layer(
    'Sun',
    [
      shape(oval(0, 0, 296), fill('#FFE6A6', 35)),
      shape(
        oval(0, 0, 258),
        gradient({ 0: '#FFF6D2', 0.55: '#FFD56A', 1: '#F39A32' }, [-25, -35], [110, 110], true),
      ),
    ],
    {
      at: keys([2, [384, 500], 'out'], [14, [384, 236], 'both'], [22, [384, 250]]),
      opacity: keys([2, 0, 'even'], [4, 100]),
    },
  );

/**
 * Leaps from behind the hill, hangs at 216 and drops to 261. The tile is about 217 long, so its
 * foot comes to about 369, right at the crest of 367. It stretches in the leap and flattens on
 * landing.
 */
const doubleSix = () =>
  layer('Double six', [tile(6, 6, 122)], {
    from: 3,
    at: keys(
      [3, [384, 530], 'out'],
      [LANDS - 5, [384, 216], 'in'],
      [LANDS, [384, 261], 'out'],
      [LANDS + 4, [384, 255], 'in'],
      [LANDS + 7, [384, 261]],
    ),
    scale: keys(
      [3, [88, 112], 'both'],
      [LANDS - 5, [96, 105], 'in'],
      [LANDS, [106, 93], 'out'],
      [LANDS + 4, [98, 102], 'both'],
      [LANDS + 9, [100, 100]],
    ),
    turn: keys([3, -8, 'both'], [LANDS - 5, 4, 'in'], [LANDS, 0]),
  });

/**
 * The last number of a house is an index into this list, so a new colour belongs at the end.
 */
const WALLS = ['#D9573F', '#EDB84A', '#2F8391', '#F3E9D0', '#5E9A5A', '#B8527A'];

/** A street of small houses: `[x, foot, width, height, wall]`. */
function street(name, houses, start) {
  // 198 for the left street and 570 for the right. It serves as both place and pivot below, so the
  // houses keep their stage coordinates and grow up from y 440, beneath their feet. Without houses
  // it would be NaN.
  const middle = houses.reduce((sum, [x]) => sum + x, 0) / houses.length;
  // Two windows per house, a quarter of the width to either side of its middle: for a house at 118
  // that is 54 wide, at 104.5 and 131.5.
  const lit = houses.flatMap(([x, foot, width, height]) =>
    [-0.25, 0.25].map((by) => box(x + width * by, foot - height * 0.62, width * 0.2, height * 0.24, 2)),
  );
  // The key at start + 13 must come before the one at LANDS + 8, which is 23, so `start` has to
  // stay below 10. The right street, with 9, has its key at 22.
  return layer(
    name,
    [
      WALLS.map((color, wall) => {
        const own = houses.filter((house) => house[4] === wall);
        // A colour that no house of this street uses, such as 4 and 5 on the left, adds an empty
        // list instead of a shape without outlines.
        return own.length > 0
          ? shape(
              own.map(([x, foot, width, height]) => box(x, foot - height / 2, width, height)),
              fill(color),
            )
          : [];
      }),
      shape(
        houses.map(([x, foot, width, height]) =>
          box(x + width * 0.44, foot - height / 2, width * 0.12, height),
        ),
        fill('#1A0F1C', 22),
      ),
      shape(
        houses.map(([x, foot, width, height]) =>
          line([
            [x - width * 0.58, foot - height],
            [x - width * 0.36, foot - height - 18],
            [x + width * 0.36, foot - height - 18],
            [x + width * 0.58, foot - height],
          ]),
        ),
        fill('#8E3B22'),
      ),
      shape(
        houses.map(([x, foot, width, height]) => box(x, foot - height * 0.18, width * 0.22, height * 0.36)),
        fill('#4A2318'),
      ),
      shape(lit, fill('#FFF0B8')),
    ],
    {
      at: [middle, 440],
      pivot: [middle, 440],
      scale: keys(
        [start, [90, 0], 'out'],
        [start + 5, [97, 116], 'both'],
        [start + 9, [101, 96], 'both'],
        [start + 13, [100, 100], 'hold'],
        [LANDS + 8, [100, 100]],
      ),
    },
  );
}

const hills = () =>
  layer(
    'Hills',
    [
      ground(46, -14, gradient({ 0: '#2A7A48', 0.35: '#14532F', 1: '#0A2E1B' }, [0, 4], [0, 324])),
      ground(100, 18, gradient({ 0: '#165A32', 0.4: '#0C351F', 1: '#061C11' }, [0, 44], [0, 324])),
    ],
    badge,
  );

/**
 * The height of the scale goes up and down between keys while the width grows steadily, which
 * reads as beating wings.
 */
const birds = () =>
  layer(
    'Birds',
    [
      shape(
        [
          [0, 0, 1],
          [42, -20, 0.8],
          [66, 12, 0.7],
        ].map(([x, y, size]) =>
          curve(
            `M${x - 18 * size} ${y - 7 * size}Q${x - 7 * size} ${y - 12 * size} ${x} ${y}Q${x + 7 * size} ${y - 12 * size} ${x + 18 * size} ${y - 7 * size}`,
          ),
        ),
        stroke('#FFF0CF', 4.5),
      ),
    ],
    {
      from: LANDS,
      at: keys([LANDS, [470, 330], 'out'], [LANDS + 34, [540, 164]]),
      scale: keys(
        [LANDS, [60, 40], 'both'],
        [LANDS + 6, [80, 110], 'both'],
        [LANDS + 12, [90, 60], 'both'],
        [LANDS + 18, [95, 110], 'both'],
        [LANDS + 26, [100, 80], 'both'],
        [LANDS + 34, [100, 100]],
      ),
      opacity: keys([LANDS, 0, 'even'], [LANDS + 4, 100]),
    },
  );

/** Behind the double six the sun comes up over the hillside. */
export const solDaVila = () =>
  animation('Sol da Vila', 75, [
    sky(),
    rays(),
    sun(),
    birds(),
    doubleSix(),
    street(
      'Left street',
      [
        [118, 420, 54, 62, 2],
        [172, 414, 58, 84, 0],
        [226, 408, 52, 62, 1],
        [276, 404, 50, 78, 3],
      ],
      7,
    ),
    street(
      'Right street',
      [
        [492, 404, 50, 70, 4],
        [542, 408, 54, 88, 1],
        [596, 414, 56, 64, 5],
        [650, 420, 54, 78, 2],
      ],
      9,
    ),
    hills(),
  ]);
