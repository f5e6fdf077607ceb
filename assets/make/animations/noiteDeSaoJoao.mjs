/*
 * Builds the winning scene of a June bonfire night as one Lottie animation of 90 frames. Layer
 * builders place their drawings on a stage whose middle lies at x 384, and noiteDeSaoJoao lists
 * them from back to front, so the flames stand before the flags and the stones before the flames.
 * STRIKE ties the second stone, the flames, the glow and the embers to one moment. Flags and
 * letters are separate layers; they stay together because both take gust for each place and drop
 * for the whole.
 */
import {
  animation,
  box,
  curve,
  fill,
  gradient,
  group,
  keys,
  layer,
  line,
  oval,
  shape,
  shifted,
  stroke,
} from './lottie.mjs';
import { tile } from './tile.mjs';
import { scoreEnclosure, typeLayers, word } from './winType.mjs';

const RED = '#C23A2B';
const BLUE = '#1F5F9E';
const ORANGE = '#D07A1E';
const GREEN = '#157A3E';
const PINK = '#B4437A';
/**
 * One paper for each of the seven places of the win word. The index also feeds flagAt and gust,
 * which count from a middle at 3, so another length would put the row off centre.
 */
const PAPERS = [RED, BLUE, ORANGE, GREEN, PINK, BLUE, RED];

/**
 * The second stone lands on this frame and the first one 5 frames earlier, at 10.
 */
const STRIKE = 15;

/**
 * A step of 96 with a width of 89 leaves a gap of 7 between flags at rest.
 */
const FLAG = { width: 89, length: 126, step: 96 };
/** The seven flags hang on a slack string. */
const flagAt = (at) => [384 + (at - 3) * FLAG.step, 176 - (at - 3) ** 2 * 4.4];

/** One gust goes through all the paper, from left to right; at rest it leans with the string. */
const gust = (at) => {
  // Each place starts 2 frames after its left neighbour: the first flag has its keys at 0, 7, 16
  // and 30, the last at 0, 19, 28 and 42.
  const start = 2 + at * 2;
  // Runs from 9 degrees at the left through 0 in the middle to -9 at the right. The swings are
  // added to it, so the first flag goes 25, -6, 16 and ends on 9.
  const rest = (3 - at) * 3;
  return {
    at: flagAt(at),
    turn: keys(
      [0, rest + 16, 'both'],
      [start + 5, rest - 15, 'both'],
      [start + 14, rest + 7, 'both'],
      [start + 28, rest],
    ),
  };
};

/** What hangs comes up within the stage, and drops into its place. */
const drop = {
  at: keys([0, [0, -80], 'out'], [7, [0, 16], 'both'], [12, [0, -4], 'both'], [17, [0, 0]]),
  opacity: keys([0, 0, 'even'], [4, 100]),
};

const flags = () => {
  const { width, length } = FLAG;
  const half = width / 2;
  const ends = [
    [20, 116],
    [748, 116],
  ];
  // Must agree with flagAt, which has a formula of its own: the curve passes y 177 in the middle,
  // where the flag hangs at 176, and about 139 at x 96, where the first hangs at 136.4. Its ends
  // repeat the two points above.
  const string = curve('M20 116Q384 238 748 116');
  return layer(
    'Letter flags',
    [
      shape(string, stroke('#E9DCBC', 5)),
      shape(
        ends.map(([x, y]) => oval(x, y, 18)),
        fill('#D9AE55'),
      ),
      PAPERS.map((color, at) =>
        group(
          [
            shape(
              line([
                [-half, 0],
                [half, 0],
                [half, length],
                [0, length - 26],
                [-half, length],
              ]),
              fill(color),
            ),
            shape(box(0, 4, width, 12), fill('#FFF3D6', 85)),
          ],
          gust(at),
        ),
      ),
    ],
    drop,
  );
};

/**
 * The outlines are moved down by 60 so that a letter lies on the flag's paper while its origin
 * stays up at the string; with the same gust it then swings as if printed there. Blanks are
 * dropped after the map, not before, because the index decides the place and the delay: in 'LÁ E
 * LÔ' the E must keep index 3.
 */
const types = () =>
  typeLayers(
    60,
    0,
    (places, text) =>
      places
        .map(({ outlines }, at) =>
          shape(
            outlines.map((ring) => shifted(ring, 0, 60)),
            [stroke('#2A0F14', 6, 45), fill('#FFF8E6')],
            gust(at),
          ),
        )
        .filter((_, at) => text[at] !== ' '),
    drop,
  );

/**
 * A string of small pennants from one point to another, with `slack` as the control point that
 * pulls it down, not a point it touches.
 */
function garland(name, from, slack, to, start) {
  // The same quadratic Bézier curve that the path below draws, solved for a share from 0 to 1, so
  // the pennants sit on the string.
  const point = (share) => [
    (1 - share) ** 2 * from[0] + 2 * share * (1 - share) * slack[0] + share ** 2 * to[0],
    (1 - share) ** 2 * from[1] + 2 * share * (1 - share) * slack[1] + share ** 2 * to[1],
  ];
  const papers = [ORANGE, GREEN, PINK, BLUE, RED];
  // The shares run from 0.7 / 15.4 to 14.7 / 15.4, about 0.045 to 0.955, which leaves equal room
  // at both ends. Colours repeat every five, so each gets three pennants, drawn below as one
  // shape.
  const pennants = Array.from({ length: 15 }, (_, at) => ({
    place: point((at + 0.7) / 15.4),
    color: papers[at % 5],
  }));
  return layer(
    name,
    [
      shape(curve(`M${from}Q${slack} ${to}`.replaceAll(',', ' ')), stroke('#C9B88F', 3)),
      shape(
        [from, to].map(([x, y]) => oval(x, y, 13)),
        fill('#D9AE55'),
      ),
      papers.map((color) =>
        shape(
          pennants
            .filter((one) => one.color === color)
            .map(({ place: [x, y] }) =>
              line([
                [x - 17, y],
                [x + 17, y],
                [x + 17, y + 36],
                [x, y + 25],
                [x - 17, y + 36],
              ]),
            ),
          fill(color),
        ),
      ),
    ],
    {
      at: keys(
        [start, [0, -20], 'out'],
        [start + 7, [0, 8], 'both'],
        [start + 13, [0, -3], 'both'],
        [start + 19, [0, 0]],
      ),
      opacity: keys([start, 0, 'even'], [start + 4, 100]),
    },
  );
}

/**
 * The outline starts and ends at 0 0 and its tip lies at `lean`, -height, so the origin is the
 * foot and a growing scale lifts the flame from the stones. With 178, 206 and 12 the tip is at 12,
 * -206.
 */
const drip = (width, height, lean = 0) =>
  curve(
    `M0 0C${-width * 0.62} 0 ${-width * 0.62} ${-height * 0.38} ${-width * 0.36} ${-height * 0.58}C${-width * 0.2} ${-height * 0.72} ${-width * 0.14 + lean} ${-height * 0.82} ${lean} ${-height}C${width * 0.12 + lean} ${-height * 0.78} ${width * 0.26} ${-height * 0.7} ${width * 0.4} ${-height * 0.5}C${width * 0.62} ${-height * 0.28} ${width * 0.55} 0 0 0Z`,
  );

/** Blazes up when the second stone strikes, then burns calmly. */
const flame = (name, outline, color, delay, reach) =>
  layer(name, [shape(outline, color)], {
    from: STRIKE,
    at: [384, 598],
    scale: keys(
      [STRIKE + delay, [20, 0], 'out'],
      [STRIKE + delay + 5, [86, reach], 'both'],
      [STRIKE + delay + 11, [110, 88], 'both'],
      [STRIKE + delay + 19, [94, 108], 'both'],
      [STRIKE + delay + 28, [104, 95], 'both'],
      [STRIKE + delay + 38, [98, 103], 'both'],
      [STRIKE + delay + 48, [100, 100]],
    ),
    turn: keys(
      [STRIKE + delay + 5, 4, 'both'],
      [STRIKE + delay + 14, -4, 'both'],
      [STRIKE + delay + 24, 3, 'both'],
      [STRIKE + delay + 34, -1.5, 'both'],
      [STRIKE + delay + 46, 0],
    ),
  });

/**
 * Gets its soft edge from five ovals over one another, each with a fill of 4 %: one coat at the
 * rim, five in the middle, together about 18 %.
 */
const glow = () =>
  layer(
    'Glow',
    [400, 345, 290, 235, 180].map((width) => shape(oval(0, 0, width, width * 0.9), fill('#F29A2E', 4))),
    {
      from: STRIKE,
      at: [384, 500],
      scale: keys(
        [STRIKE, [20, 20], 'out'],
        [STRIKE + 6, [118, 118], 'both'],
        [STRIKE + 18, [96, 96], 'both'],
        [STRIKE + 34, [100, 100]],
      ),
    },
  );

/**
 * `side` is -1 for left and 1 for right and mirrors place, tilt and turn. The lasting tilt goes to
 * tile, which keeps light and edge upright for it; the layer's own turn is unknown to tile and
 * therefore ends at 0.
 */
const log = (side, top, bottom, hits) =>
  layer(`Log ${side}`, [tile(top, bottom, 74, { turn: side * -73 })], {
    from: hits - 8,
    at: keys(
      [hits - 8, [384 + side * 190, 430], 'in'],
      [hits, [384 + side * 50, 588], 'out'],
      [hits + 3, [384 + side * 50, 578], 'in'],
      [hits + 6, [384 + side * 50, 588]],
    ),
    turn: keys([hits - 8, side * 90, 'in'], [hits, 0, 'out'], [hits + 3, side * -4, 'both'], [hits + 7, 0]),
    opacity: keys([hits - 8, 0, 'even'], [hits - 5, 100]),
  });

/**
 * Opacity reaches 0 on the last key, one frame before the layer ends, so nothing is cut off in
 * sight. The growing scale also spreads the dots, and a negative `sway` mirrors the drift.
 */
const embers = (name, dots, start, sway) =>
  layer(
    name,
    [
      shape(
        dots.map(([x, y, size]) => oval(x, y, size)),
        fill('#FFC861'),
      ),
    ],
    {
      from: start,
      to: start + 40,
      at: keys(
        [start, [384, 560], 'out'],
        [start + 20, [384 + sway, 420], 'even'],
        [start + 39, [384 - sway, 330]],
      ),
      scale: keys([start, [40, 40], 'out'], [start + 39, [150, 130]]),
      opacity: keys([start, 100, 'even'], [start + 18, 90, 'even'], [start + 39, 0]),
    },
  );

/** A paper lantern of the season. */
function lantern(name, x, y, colors, start) {
  // The wide body takes the side colour and the narrower front is laid over it, which leaves the
  // side showing as two facets.
  const [side, front] = colors;
  return layer(
    name,
    [
      shape(
        [-18, 0, 18].map((by) => curve(`M${by} 66Q${by * 1.9 - 8} 84 ${by * 1.3} 102`)),
        stroke('#FFD98A', 5),
      ),
      shape(
        line([
          [0, -74],
          [56, -14],
          [26, 62],
          [-26, 62],
          [-56, -14],
        ]),
        fill(side),
      ),
      shape(
        line([
          [0, -74],
          [24, -14],
          [12, 62],
          [-12, 62],
          [-24, -14],
        ]),
        fill(front),
      ),
      shape(
        line(
          [
            [-56, -14],
            [-24, -14],
            [24, -14],
            [56, -14],
          ],
          false,
        ),
        stroke('#FFF3D6', 4, 80),
      ),
      shape(box(0, 64, 56, 9, 3), fill('#FFF3D6')),
    ],
    {
      from: start,
      at: keys([start, [x, y + 260], 'out'], [start + 26, [x, y - 12], 'both'], [start + 48, [x, y]]),
      turn: keys(
        [start, 12, 'both'],
        [start + 13, -9, 'both'],
        [start + 26, 6, 'both'],
        [start + 40, -2, 'both'],
        [start + 52, 0],
      ),
      opacity: keys([start, 0, 'even'], [start + 6, 100]),
    },
  );
}

/**
 * Stands before the embers in the list, so they rise across the word.
 */
const title = () =>
  layer('Title', [word('BATIDA!', 33, 9, [stroke('#04120B', 8), fill('#FFD98A')])], {
    at: [384, 346],
    scale: keys([4, [0, 0], 'out'], [9, [114, 114], 'both'], [14, [100, 100]]),
  });

/** A June night: paper flags spell the win, and two stones light the fire. */
export const noiteDeSaoJoao = () =>
  animation('Noite de São João', 90, [
    garland('Garland', [20, 26], [350, 118], [748, 16], 1),
    glow(),
    lantern('Left lantern', 118, 470, [BLUE, '#3E86C8'], 2),
    lantern('Right lantern', 650, 452, [RED, '#E2674F'], 6),
    flags(),
    types(),
    flame(
      'Outer flame',
      drip(178, 206, 12),
      gradient({ 0: '#E8622C', 1: '#B8321C' }, [0, -200], [0, 0]),
      0,
      128,
    ),
    flame('Middle flame', drip(120, 158, -8), fill('#F7A035'), 1, 134),
    flame('Inner flame', drip(66, 92, 4), fill('#FFE9A6'), 2, 140),
    title(),
    embers(
      'Embers',
      [
        [-40, 0, 9],
        [-8, -26, 7],
        [26, 8, 10],
        [50, -18, 6],
        [-62, -34, 6],
      ],
      STRIKE + 3,
      16,
    ),
    embers(
      'Late embers',
      [
        [-30, 10, 7],
        [14, -20, 9],
        [44, 12, 6],
      ],
      STRIKE + 18,
      -14,
    ),
    log(-1, 6, 4, STRIKE - 5),
    log(1, 5, 5, STRIKE),
    scoreEnclosure(),
  ]);
