/*
 * Draws a tile slammed down between two others, and what the blow does to the table, the caps and
 * the air around it. The parts share the spot `X`, `Y` and the frame `HIT`, to which their keys
 * are tied, so that they all react at once. The functions here return layers, and `batidaSeca`
 * stacks them from the lowest to the highest. `winner` and `shock` return several, which is why
 * the order within their lists matters too.
 */
import { animation, box, fill, gradient, keys, layer, line, oval, shape, stroke } from './lottie.mjs';
import { tile, TILE_LENGTH } from './tile.mjs';

/**
 * The frame of the blow, about a quarter of a second in at 30 frames a second. Keys before it
 * stand at fixed frames up to 6, and keys are not sorted, so it has to stay above 6.
 */
const HIT = 8;
const WIDTH = 112;
/**
 * From the middle of one lying tile to the middle of the next: a tile's length and a gap of 5.
 */
const STEP = WIDTH * TILE_LENGTH + 5;
const [X, Y] = [384, 246];

/**
 * Shares out a full turn without repeating the first point: 18 points stand 20 degrees apart.
 */
const around = (count, point) =>
  Array.from({ length: count }, (_, at) => point((at / count) * 2 * Math.PI, at));
/**
 * Since y grows downwards, angles run clockwise from the right. `stretch` widens x alone and turns
 * a circle into a lying oval.
 */
const polar = (radius, angle, stretch = 1) => [Math.cos(angle) * radius * stretch, Math.sin(angle) * radius];

/** The table jumps under the tile. */
const tabletop = () =>
  layer(
    'Table',
    [
      shape(box(0, 14, 690, 590, 56), fill('#2A1509')),
      shape(
        box(0, 0, 690, 590, 56),
        gradient({ 0: '#A9683A', 0.5: '#8A4F28', 1: '#64361A' }, [-300, -300], [300, 300]),
      ),
      shape(
        [-230, -115, 0, 115, 230].map((x) =>
          line(
            [
              [x, -293],
              [x, 293],
            ],
            false,
          ),
        ),
        stroke('#5A2F16', 3, 55),
      ),
      shape(box(0, 4, 640, 540, 36), fill('#3B1E0D')),
      shape(
        box(0, 8, 632, 528, 32),
        gradient({ 0: '#1E6E3F', 0.55: '#124A29', 1: '#0A2E1B' }, [-60, -190], [200, 330], true),
      ),
    ],
    {
      at: [384, 362],
      opacity: keys([0, 0, 'even'], [3, 100]),
      scale: keys(
        [0, [90, 90], 'out'],
        [6, [100, 100], 'hold'],
        [HIT, [100, 100], 'out'],
        [HIT + 2, [96, 96], 'both'],
        [HIT + 7, [101, 101], 'both'],
        [HIT + 13, [100, 100]],
      ),
      turn: keys([HIT, 0, 'out'], [HIT + 2, -1.2, 'both'], [HIT + 7, 0.5, 'both'], [HIT + 13, 0]),
    },
  );

const neighbour = (side, top, bottom) =>
  layer(`Neighbour ${side}`, [tile(top, bottom, WIDTH, { turn: -90 })], {
    at: keys(
      [0, [X + side * (STEP + 90), Y], 'out'],
      [6, [X + side * (STEP + 12), Y], 'hold'],
      [HIT, [X + side * (STEP + 12), Y], 'out'],
      [HIT + 4, [X + side * (STEP + 34), Y + 5], 'both'],
      [HIT + 15, [X + side * (STEP - 1), Y], 'both'],
      [HIT + 19, [X + side * STEP, Y]],
    ),
    turn: keys([HIT, 0, 'out'], [HIT + 4, side * 7, 'both'], [HIT + 15, side * -0.6, 'both'], [HIT + 19, 0]),
    opacity: keys([0, 0, 'even'], [3, 100]),
  });

/**
 * The shadow comes first and so lies under the tile. It starts large and far off and closes in as
 * the tile falls, both arriving at HIT; that is what makes the fall look like one from above.
 */
const winner = () => [
  layer('Shadow', [shape(box(0, 0, WIDTH * TILE_LENGTH, WIDTH, 20), fill('#03150B'))], {
    from: 2,
    at: keys([2, [X + 60, Y + 120], 'in'], [HIT, [X + 4, Y + 14]]),
    scale: keys([2, [170, 170], 'in'], [HIT, [102, 102]]),
    opacity: keys([2, 0, 'in'], [HIT, 55]),
    turn: keys([2, -22, 'in'], [HIT, 0]),
  }),
  layer('Winning tile', [tile(3, 6, WIDTH, { turn: -90 })], {
    at: keys([1, [X - 16, Y - 50], 'in'], [HIT, [X, Y]]),
    scale: keys(
      [1, [200, 200], 'in'],
      [HIT, [100, 100], 'out'],
      [HIT + 2, [94, 94], 'both'],
      [HIT + 7, [104, 104], 'both'],
      [HIT + 12, [100, 100]],
    ),
    turn: keys([1, -24, 'in'], [HIT, 0, 'out'], [HIT + 2, 2.5, 'both'], [HIT + 8, -1, 'both'], [HIT + 12, 0]),
    opacity: keys([1, 0, 'even'], [4, 100]),
  }),
];

/**
 * `batidaSeca` picks these by index, to put ring and dust below the tiles and the strokes above
 * them, so their order must not change. A layer's `to` is the first frame without it: the ring's
 * last key is at HIT + 14, its end at HIT + 15. The dust varies by index instead of by chance, so
 * the same file comes out each time.
 */
const shock = () => [
  layer(
    'Shock ring',
    [shape(oval(0, 0, 300, 200), stroke('#FFF3D6', keys([HIT, 26, 'out'], [HIT + 14, 1])))],
    {
      from: HIT,
      to: HIT + 15,
      at: [X, Y],
      scale: keys([HIT, [50, 50], 'out'], [HIT + 14, [196, 196]]),
      opacity: keys([HIT, 90, 'in'], [HIT + 14, 0]),
    },
  ),
  layer(
    'Dust',
    [
      shape(
        around(18, (angle, at) => oval(...polar(104 + (at % 3) * 16, angle, 1.35), 16 + ((at * 7) % 5) * 5)),
        fill('#E9D6AE'),
      ),
    ],
    {
      from: HIT,
      to: HIT + 18,
      at: [X, Y],
      scale: keys([HIT, [62, 62], 'out'], [HIT + 17, [168, 168]]),
      opacity: keys([HIT, 85, 'both'], [HIT + 17, 0]),
      turn: keys([HIT, 0, 'out'], [HIT + 17, 8]),
    },
  ),
  layer(
    'Knock',
    [
      shape(
        [-1, 1].flatMap((side) =>
          [-34, -17, 0, 17, 34].map((degrees, at) => {
            // Five strokes fan out above the tile and five below, leaving the sides to the
            // neighbours. For side 1 and 0 degrees the angle is 90, straight down, and the stroke
            // runs from (0, 86) to (0, 116).
            const angle = ((degrees + side * 90) * Math.PI) / 180;
            return line([polar(86, angle, 1.5), polar(at % 2 ? 104 : 116, angle, 1.5)], false);
          }),
        ),
        stroke('#F6DF9E', 9),
      ),
    ],
    {
      from: HIT,
      at: [X, Y + 4],
      scale: keys([HIT, [60, 60], 'out'], [HIT + 5, [122, 122], 'both'], [HIT + 13, [100, 100]]),
    },
  ),
];

/** A bottle cap that the knock makes hop. */
function cap(x, y, color, dark, hop, turn) {
  // Points lie by turns outside and inside the radius, at 33 and 28.5 for a radius of 30. The
  // count must be even, or two equal ones would meet where the outline closes.
  const rim = (radius) => around(42, (angle, at) => polar(radius + (at % 2 ? 3 : -1.5), angle));
  // The cap leaves the table twice, the second time a sixth as high. With a hop of 40 it rises 40,
  // lands 20 to the side and bounces up again by not quite 7 on the spot.
  return layer(
    'Bottle cap',
    [
      shape(line(rim(30).map(([px, py]) => [px, py + 5])), fill('#04140B', 60)),
      shape(line(rim(30)), fill(dark)),
      shape(oval(0, 0, 45), fill(color)),
      shape(line(around(10, (angle, at) => polar(at % 2 ? 6 : 14, angle - Math.PI / 2))), fill('#FFF6E0')),
    ],
    {
      at: keys(
        [HIT, [x, y], 'out'],
        [HIT + 6, [x + hop / 4, y - hop], 'in'],
        [HIT + 12, [x + hop / 2, y], 'out'],
        [HIT + 15, [x + hop / 2, y - hop / 6], 'in'],
        [HIT + 18, [x + hop / 2, y]],
      ),
      turn: keys([HIT, 0, 'even'], [HIT + 12, turn, 'out'], [HIT + 20, turn * 1.15]),
      opacity: keys([0, 0, 'even'], [4, 100]),
    },
  );
}

/** One dry knock on the table, and the line is closed. */
export const batidaSeca = () =>
  animation('Batida Seca', 66, [
    tabletop(),
    shock()[0],
    shock()[1],
    cap(126, 396, '#C8402E', '#8E2418', 40, 70),
    cap(628, 384, '#E9B13C', '#A6701A', 30, -55),
    neighbour(-1, 5, 3),
    neighbour(1, 6, 2),
    winner(),
    shock()[2],
  ]);
