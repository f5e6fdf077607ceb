/*
 * Lays ten stones in a ring from the bottom up on both sides, until a double six falls into the
 * gap at the top, around a medal with crown, ribbon and lettering. `place` and the angles worked
 * out from RADIUS and WIDTH say where a stone goes, and CLOSES says when the ring is shut. Ripple,
 * crown and stones take their later keys from that frame, so the blow is felt from the top
 * downwards. `coroaDePedras` stacks the layers from the lowest to the highest.
 */
import { animation, box, fill, gradient, keys, layer, line, oval, settle, shape, stroke } from './lottie.mjs';
import { tile, TILE_LENGTH } from './tile.mjs';
import { scoreEnclosure, typeLayers, word } from './winType.mjs';

const CENTER = [384, 337];
const RADIUS = 262;
const WIDTH = 69;
/**
 * Cannot come earlier by itself: the topmost stones come to rest at frame 29, which is also CLOSES
 * + 2, where their next move begins. A smaller number would put their keys out of order.
 */
const CLOSES = 27;

/** From the top downwards on both sides; every half fits the next one. */
const SIDES = {
  1: [
    [6, 3],
    [3, 5],
    [5, 1],
    [1, 4],
    [4, 0],
  ],
  '-1': [
    [6, 2],
    [2, 5],
    [5, 4],
    [4, 3],
    [3, 0],
  ],
};

/**
 * Degrees run clockwise from the top, unlike the usual angles from the right; hence sine for x and
 * minus cosine for y. At RADIUS, 0 gives (384, 75) and 90 gives (646, 337).
 */
const place = (degrees, radius) => {
  const angle = (degrees * Math.PI) / 180;
  return [CENTER[0] + Math.sin(angle) * radius, CENTER[1] - Math.cos(angle) * radius];
};

/** The angle that a stone takes up where the stones meet: at their inner edge. */
const angleOf = (across) => (2 * Math.atan((across / 2 + 1) / (RADIUS - WIDTH / 2)) * 180) / Math.PI;
/**
 * The double six sits astride the top, so each side begins half its angle away, at about 9.5
 * degrees. The 1.08 must match the size at which `crownStone` draws it.
 */
const halfDouble = angleOf(WIDTH * 1.08) / 2;
const step = angleOf(WIDTH * TILE_LENGTH);

/** Laid from below, both hands at once. */
function stone(side, [upper, lower], at) {
  // `at` counts from the top: the middle of stone 0 lies half a step beyond the edge of the double
  // six, and the others follow a whole step apart. A negative side mirrors this.
  const degrees = side * (halfDouble + step * (at + 0.5));
  // The lowest pair, `at` 4, starts at frame 3 and the highest at 19, four frames between pairs.
  const start = 3 + (4 - at) * 4;
  // The jolt runs the other way, from frame 29 at the top to 37 at the bottom.
  const felt = CLOSES + 2 + at * 2;
  // Turned this way a stone lies along the ring with its upper half towards the crown on both
  // sides, as SIDES lists them. At 90 degrees on the right that means a turn of 0. The layer's own
  // turn comes on top of this and ends at 0.
  return layer(`Stone ${side * (at + 1)}`, [tile(upper, lower, WIDTH, { turn: degrees - side * 90 })], {
    from: start,
    at: keys(
      [start, place(degrees + side * 9, RADIUS + 45), 'out'],
      [start + 6, place(degrees, RADIUS - 5), 'both'],
      [start + 10, place(degrees, RADIUS), 'hold'],
      [felt, place(degrees, RADIUS), 'out'],
      [felt + 4, place(degrees, RADIUS + 13), 'both'],
      [felt + 11, place(degrees, RADIUS)],
    ),
    turn: keys([start, side * 28, 'out'], [start + 6, side * -3, 'both'], [start + 10, 0]),
  });
}

/**
 * It lands exactly at CLOSES, when the ripple starts and the crown begins to jump. It shows a six
 * to both sides, which is why both lists in SIDES begin with one.
 */
const crownStone = () =>
  layer('Double six', [tile(6, 6, WIDTH * 1.08)], {
    from: CLOSES - 9,
    // Coming from nearer by, it is large, and its way begins where the stage has room for it.
    at: keys([CLOSES - 9, place(0, RADIUS - 90), 'in'], [CLOSES, place(0, RADIUS)]),
    scale: keys(
      [CLOSES - 9, [190, 190], 'in'],
      [CLOSES, [100, 100], 'out'],
      [CLOSES + 2, [92, 92], 'both'],
      [CLOSES + 7, [106, 106], 'both'],
      [CLOSES + 13, [100, 100]],
    ),
    turn: keys([CLOSES - 9, 14, 'in'], [CLOSES, 0]),
    opacity: keys([CLOSES - 9, 0, 'even'], [CLOSES - 6, 100]),
  });

/**
 * The scale goes from 70 to 103.6 at frame 5, back to 98.9 at frame 9 and to 100 at frame 12, as
 * `settle` works it out from 5 frames and a rest of 7.
 */
const medal = () =>
  layer(
    'Medal',
    [
      shape(oval(0, 6, 444), fill('#03100A')),
      shape(
        oval(0, 0, 440),
        gradient({ 0: '#F6DF9E', 0.5: '#C4923A', 1: '#8A6220' }, [-150, -170], [160, 180]),
      ),
      shape(
        oval(0, 0, 426),
        gradient({ 0: '#1F7544', 0.55: '#124A29', 1: '#08291A' }, [-40, -90], [160, 190], true),
      ),
      shape(oval(0, 0, 398), stroke('#D9AE55', 2, 60)),
      shape(
        [
          box(0, 152, 78, 42, 7),
          line(
            [
              [0, 138],
              [0, 166],
            ],
            false,
          ),
        ],
        stroke('#D9AE55', 4),
      ),
      shape([oval(-20, 152, 9), oval(12, 144, 8), oval(28, 160, 8)], fill('#D9AE55')),
    ],
    {
      at: CENTER,
      scale: settle(0, [70, 70], [100, 100], { frames: 5, rest: 7 }),
      opacity: keys([0, 0, 'even'], [3, 100]),
    },
  );

/**
 * Crown and word share one layer and so move together. The `hold` at frame 12 keeps them still
 * until CLOSES, when the landing stone makes them jump by 10.
 */
const crown = () => {
  const brass = gradient({ 0: '#F9E7B4', 0.5: '#D9AE55', 1: '#A87C2A' }, [-60, -50], [60, 50]);
  return layer(
    'Crown',
    [
      shape(
        line([
          [-62, 34],
          [-76, -26],
          [-38, 2],
          [0, -46],
          [38, 2],
          [76, -26],
          [62, 34],
        ]),
        [brass, stroke('#F6DF9E', 3)],
      ),
      shape([oval(-76, -30, 15), oval(0, -50, 18), oval(76, -30, 15)], fill('#FFF3D6')),
      shape([oval(-34, 19, 13), oval(0, 19, 13), oval(34, 19, 13)], fill('#5A3A10')),
      word('BATIDA!', 30, 7, fill('#F6DF9E'), { at: [0, 74] }),
    ],
    {
      at: keys(
        [0, [384, 242], 'out'],
        [6, [384, 212], 'both'],
        [12, [384, 218], 'hold'],
        [CLOSES, [384, 218], 'out'],
        [CLOSES + 4, [384, 208], 'both'],
        [CLOSES + 10, [384, 218]],
      ),
      opacity: keys([0, 0, 'even'], [4, 100]),
    },
  );
};

/**
 * The letters in `types` are placed by the same height, so they move along when the ribbon is
 * moved.
 */
const [RIBBON_Y, RIBBON_HEIGHT] = [388, 104];

const ribbon = () => {
  const half = RIBBON_HEIGHT / 2;
  const opening = (start) => ({
    at: [384, RIBBON_Y],
    scale: keys(
      [start, [20, 80], 'out'],
      [start + 6, [104, 103], 'both'],
      [start + 11, [99, 100], 'both'],
      [start + 15, [100, 100]],
    ),
    opacity: keys([start, 0, 'even'], [start + 2, 100]),
  });
  // Starts at 270, well under the ribbon, whose edge is at 312, so no gap shows between them. The
  // point at 334 cuts the notch into the end.
  const tail = (side) =>
    line([
      [side * 270, -half + 22],
      [side * 362, -half + 22],
      [side * 334, 22],
      [side * 362, half + 22],
      [side * 270, half + 22],
    ]);
  // The dark triangle between the ribbon's lower edge and the tail, which hangs 22 lower, makes
  // the band look folded back.
  const fold = (side) =>
    line([
      [side * 312, half],
      [side * 270, half],
      [side * 270, half + 22],
    ]);
  // The tails come first to lie beneath the band, and they open one frame after it.
  return [
    layer(
      'Ribbon tails',
      [shape([tail(-1), tail(1)], fill('#8A2A1C')), shape([fold(-1), fold(1)], fill('#4E130B'))],
      opening(1),
    ),
    layer(
      'Ribbon',
      [
        shape(box(0, 7, 624, RIBBON_HEIGHT), fill('#04120B', 45)),
        shape(box(0, 0, 624, RIBBON_HEIGHT), gradient({ 0: '#CF4A35', 1: '#A83323' }, [0, -half], [0, half])),
        shape(
          [-1, 1].map((side) =>
            line(
              [
                [-312, side * (half - 8)],
                [312, side * (half - 8)],
              ],
              false,
            ),
          ),
          stroke('#F0C878', 3),
        ),
      ],
      opening(0),
    ),
  ];
};

/**
 * Letters pop up one frame apart: the third goes from nothing at frame 3 to 118 at 6 and 100 at
 * 10. The dark stroke lies under the fill, so only its outer half is seen.
 */
const types = () =>
  typeLayers(68, 8, (places) =>
    places.map(({ x, outlines }, at) =>
      shape(outlines, [stroke('#5E160C', 9), fill('#FFF8E6')], {
        at: [384 + x, RIBBON_Y - 2],
        scale: keys([1 + at, [0, 0], 'out'], [4 + at, [118, 118], 'both'], [8 + at, [100, 100]]),
      }),
    ),
  );

/** What the points hang from. */
const chains = () =>
  layer(
    'Chains',
    [
      shape(
        [-60, 60].map((x) =>
          line(
            [
              [x, 540],
              [x, 660],
            ],
            false,
          ),
        ),
        stroke('#A87C2A', 7),
      ),
      shape(
        [-60, 60].flatMap((x) => [568, 590, 612, 634].map((y) => oval(x, y, 13, 17))),
        fill('#E2BC6A'),
      ),
    ],
    {
      at: [384, 0],
      opacity: keys([2, 0, 'even'], [5, 100]),
    },
  );

/**
 * As the lowest layer it comes out from behind everything else, growing from about 475 across to
 * 659 while its line thins out from 20 to 1.
 */
const ripple = () =>
  layer('Ripple', [shape(oval(0, 0, 540), stroke('#F6DF9E', keys([CLOSES, 20, 'out'], [CLOSES + 16, 1])))], {
    from: CLOSES,
    to: CLOSES + 17,
    at: CENTER,
    scale: keys([CLOSES, [88, 88], 'out'], [CLOSES + 16, [122, 122]]),
    opacity: keys([CLOSES, 90, 'in'], [CLOSES + 16, 0]),
  });

/** Stone fits stone until the double six closes the crown. */
export const coroaDePedras = () =>
  animation('Coroa de Pedras', 90, [
    ripple(),
    chains(),
    medal(),
    crown(),
    [4, 3, 2, 1, 0].flatMap((at) => [1, -1].map((side) => stone(side, SIDES[side][at], at))),
    crownStone(),
    ribbon(),
    types(),
    scoreEnclosure({ isWide: true }),
  ]);
