/*
 * Holds the look of each tile effect as plain data: path strings with colours, grouped into layers
 * that share one course of opacity, scale and turn. The small helpers turn paths into marks and
 * marks into layers, and the table combines them when the module loads. Shapes are placed by
 * radius and angle around the tile's centre, and most bursts spread them towards the four corners.
 * The size function at the end tells how large the square for such a drawing must be for a given
 * tile.
 */
import type { TileFxId } from '../rules/tileFx';
import { tileFxCourses, tileFxInk, type TileFxLayer, type TileFxMark } from './tileFxInk';

/**
 * `ms` covers the burst alone, since a flight gives its trail its own duration. An empty `trail`
 * is allowed: `madeira` and `orvalho` have only a burst.
 */
interface TileFx {
  /** How long the burst takes. */
  ms: number;
  /** Behind a tile that flies to the right. */
  trail: readonly TileFxLayer[];
  /** The burst, lowest layer first. */
  impact: readonly TileFxLayer[];
}

/**
 * These return path strings, so shapes of one colour can be joined with `+` into a single mark.
 * Points are given as radius and angle, with y growing downwards: π/2 is below the centre and -π/2
 * above it.
 */
const { arc, line, curve, dot, ring, star, diamond, corners, sparks } = tileFxInk;
/**
 * `wave` is a finished course, while `bloom` and `debris` are functions that take the final turn
 * in degrees and must be called even without one. A negative turn runs anticlockwise.
 */
const { wave, bloom, debris } = tileFxCourses;

/**
 * Marks passed together fade, grow and turn as one. Shapes that should move differently need a
 * layer of their own.
 */
const layer = (course: TileFxLayer['course'], ...ink: TileFxMark[]): TileFxLayer => ({ ink, course });
const stroke = (d: string, color: string, width: number, opacity?: number): TileFxMark => ({
  d,
  stroke: color,
  width,
  opacity,
});
/**
 * Opacity is the third argument here but the fourth in `stroke`, where the width comes before it.
 */
const fill = (d: string, color: string, opacity?: number): TileFxMark => ({ d, fill: color, opacity });
/**
 * Body and rim share one mark, and so one opacity, where a `fill` with a `stroke` would take two
 * marks.
 */
const gem = (d: string, color: string, rim: string, opacity?: number): TileFxMark => ({
  d,
  fill: color,
  stroke: rim,
  width: 0.75,
  opacity,
});

// All reach below the tile, which turns as it flies.
const plainTrail = (a: string, b: string): TileFxMark[] => [
  fill('M-89 0Q-52 -5 -12 -13L-12 13Q-52 5 -89 0Z', a, 0.4),
  stroke('M-94 -7Q-60 -10 -16 -13M-76 8Q-50 10 -16 13', a, 2, 0.85),
  stroke('M-70 0L-12 0', b, 1.2, 0.88),
  fill(dot(84, 3.09, 1.3) + dot(62, 3.22, 1), b, 0.8),
];

/**
 * Adds three marks to the four of the plain trail. The angles near π put the stars to the left,
 * behind the tile: the first lands at about (-65, -15), above the middle line, the second at about
 * (-76.5, 19.5), below it.
 */
const richTrail = (a: string, b: string): TileFxMark[] => [
  ...plainTrail(a, b),
  stroke('M-93 10Q-60 20 -16 18M-82 -12Q-56 -20 -16 -18', a, 1.3, 0.69),
  fill(star(67, Math.PI + 0.23, 3.8), b),
  fill(star(79, Math.PI - 0.25, 2.8), a),
];

/**
 * Wraps the marks in a list of one layer, the form that `TileFx.trail` takes. The course is
 * reached through `tileFxCourses` because this helper already has the name `trail`.
 */
const trail = (ink: TileFxMark[]) => [layer(tileFxCourses.trail, ...ink)];

/**
 * Handed to `corners` as it is, so its parameters must stay angle and index. The side branch
 * starts at the middle point of the main line, [45, a + 0.04], and the two have to change together
 * to stay joined. With eight cracks there are two to a corner, the first reaching 57 and the
 * second 61.
 */
const crack = (a: number, i: number): string =>
  line([35, a], [45, a + 0.04], [57 + 4 * (i % 2), a - 0.02]) + line([45, a + 0.04], [54, a + 0.14]);

/**
 * Goes out to the tip and returns to its starting point, so the outline is closed and can be
 * filled. `breadth` moves only the two points that the sides bow towards: at 1 they lie 0.28
 * before and 0.1 after the angle, at 0.35 about 0.1 and 0.035. The tip keeps its angle, so a
 * slimmer, shorter flame points the same way as the one around it.
 */
const flame = (a: number, reach: number, breadth: number): string =>
  curve(
    [37, a],
    [
      [47, a - 0.28 * breadth],
      [reach, a + 0.07],
    ],
    [
      [52, a + 0.1 * breadth],
      [37, a],
    ],
  );

/**
 * An open zigzag, meant for strokes. The radius falls back from 49 to 48 and from 59 to 57 while
 * the angle swings to the other side, which makes the kinks. With one bolt to a corner, the reach
 * alternates between 74 and 79 from corner to corner.
 */
const bolt = (a: number, i: number): string =>
  line(
    [37, a - 0.18],
    [49, a + 0.04],
    [48, a - 0.12],
    [59, a + 0.03],
    [57, a - 0.09],
    [74 + 5 * (i % 2), a + 0.07],
  );

/** Of the five feathers of each wing, counted from the top. */
const feathers = (...indexes: number[]): string =>
  [-1, 1]
    .flatMap((side) =>
      indexes.map((j) => {
        // Measured from straight up, with `side` flipping the whole offset, so the left wing
        // mirrors the right. Feather 0 leans 0.4 radians outwards and feather 4 leans 1.2, before
        // `turn` is added.
        const from = (r: number, turn: number): [number, number] => [
          r,
          -Math.PI / 2 + side * (0.4 + 0.2 * j + turn),
        ];
        // The smaller turn for later feathers sets the roots 0.15 radians apart while the feathers
        // themselves are 0.2 apart, so they fan out from a narrower base.
        const root = from(31, 0.1 - 0.05 * j);
        // Runs to the tip and back to the root, which closes the feather for filling. Tips shorten
        // from 92 for the top feather to 76 for the lowest.
        return curve(root, [from(64, -0.14), from(92 - 4 * j, -0.05)], [from(66, 0.14), root]);
      }),
    )
    .join('');

/** The effects that players can buy. */
export const TILE_FX: Readonly<Record<TileFxId, TileFx>> = {
  madeira: {
    ms: 340,
    trail: [],
    impact: [
      layer(
        wave,
        stroke(arc(38, 0.42, 0.73), '#c78c4f', 2, 0.69),
        stroke(arc(38, 3.56, 0.73), '#ffdeb4', 1.2, 0.66),
      ),
      layer(
        debris(7),
        ...['#c78c4f', '#ffdeb4'].map((color, odd) =>
          fill(
            corners(12, (a, i) => (i % 2 === odd ? dot(41 + ((7 * i) % 13), a, i % 3 ? 1.15 : 2) : '')),
            color,
            0.75,
          ),
        ),
      ),
    ],
  },
  orvalho: {
    ms: 390,
    trail: [],
    impact: [
      layer(
        wave,
        stroke(ring(36), '#60d89c', 3, 0.15),
        stroke(ring(37), '#a9fbd2', 1, 0.62),
        stroke(arc(43, 3.56, 0.73), '#a9fbd2', 1, 0.58),
      ),
      layer(
        debris(),
        fill(
          corners(8, (a, i) => dot(43 + 8 * (i % 2), a, i % 2 ? 1 : 1.6)),
          '#a9fbd2',
          0.82,
        ),
      ),
    ],
  },
  gelo: {
    ms: 490,
    trail: trail(plainTrail('#58e1ff', '#dbfcff')),
    impact: [
      layer(
        wave,
        stroke(ring(41), '#58e1ff', 6, 0.15),
        stroke(ring(40), '#dbfcff', 1.1, 0.78),
        stroke(ring(46), '#58e1ff', 0.9, 0.52),
      ),
      layer(
        bloom(4),
        stroke(corners(8, crack), '#58e1ff', 3.8, 0.2),
        stroke(corners(8, crack), '#dbfcff', 1.05, 0.93),
        gem(
          corners(8, (a, i) => diamond(62 + 4 * (i % 2), a - 0.03, 4.6)),
          '#58e1ff',
          '#dbfcff',
        ),
      ),
      layer(
        debris(),
        fill(
          corners(4, (a) => star(72, a, 4.5)),
          '#dbfcff',
        ),
      ),
    ],
  },
  brasa: {
    ms: 510,
    trail: trail(plainTrail('#ff8772', '#ffc76d')),
    impact: [
      layer(
        wave,
        stroke(arc(42, 0.45, 2.24), '#ff8772', 7, 0.2),
        stroke(arc(42, 0.45, 2.24), '#ffc76d', 1.7, 0.93),
        stroke(arc(44, 3.59, 2.24), '#ff8772', 1.3, 0.8),
      ),
      layer(
        bloom(7),
        gem(
          corners(8, (a, i) => flame(a, 62 + 6 * (i % 2), 1)),
          '#ff8772',
          '#ffc76d',
          0.9,
        ),
        fill(
          corners(8, (a, i) => flame(a, 55 + 5 * (i % 2), 0.35)),
          '#ffc76d',
        ),
      ),
      layer(debris(9), ...sparks(12, '#ff8772', '#ffc76d')),
    ],
  },
  eclipse: {
    ms: 660,
    trail: trail(richTrail('#b687ff', '#f4cfff')),
    impact: [
      layer(
        wave,
        stroke(ring(48), '#b687ff', 9, 0.15),
        stroke(ring(47), '#f4cfff', 1.2, 0.86),
        stroke(ring(54), '#b687ff', 1, 0.62),
      ),
      layer(
        bloom(12),
        stroke(
          corners(4, (a) => arc(61, a - 0.475, 0.95)),
          '#b687ff',
          3.7,
          0.45,
        ),
        stroke(
          corners(4, (a) => arc(61, a - 0.475, 0.32) + arc(61, a + 0.155, 0.32)),
          '#f4cfff',
          1.15,
          0.95,
        ),
        gem(
          corners(4, (a) => diamond(61, a, 6)),
          '#b687ff',
          '#f4cfff',
        ),
        fill(
          corners(4, (a) => star(76, a, 4.2)),
          '#f4cfff',
        ),
      ),
      layer(debris(-9), ...sparks(12, '#b687ff', '#f4cfff')),
    ],
  },
  tempestade: {
    ms: 680,
    trail: trail(richTrail('#629fff', '#a8f4ff')),
    impact: [
      layer(
        wave,
        stroke(ring(47), '#629fff', 9, 0.19),
        stroke(ring(46), '#a8f4ff', 1.3, 0.84),
        stroke(arc(55, 0.45, 2.24), '#58e1ff', 1.4, 0.82),
      ),
      layer(
        bloom(-8),
        stroke(corners(4, bolt), '#629fff', 5, 0.3),
        stroke(corners(4, bolt), '#a8f4ff', 1.35, 0.97),
        fill(
          corners(4, (a, i) => star(75 + 5 * (i % 2), a + 0.08, 5.2)),
          '#dbfcff',
        ),
      ),
      layer(debris(12), ...sparks(12, '#629fff', '#a8f4ff')),
    ],
  },
  sol: {
    ms: 830,
    trail: trail(richTrail('#ffc759', '#fff0a7')),
    impact: [
      layer(
        wave,
        stroke(ring(48), '#ffc759', 12, 0.16),
        stroke(ring(47), '#fff0a7', 1.45, 0.91),
        stroke(ring(55), '#ffc759', 1.1, 0.81),
        stroke(ring(60), '#ffc759', 0.65, 0.5),
      ),
      layer(
        bloom(6),
        gem(
          corners(12, (a, i) => (i % 3 === 1 ? '' : diamond(63, a, 7))),
          '#ffc759',
          '#fff0a7',
        ),
        stroke(
          corners(12, (a) => arc(56, a + 0.095, 0.26)),
          '#ffc759',
          0.9,
          0.85,
        ),
        fill(
          corners(4, (a) => diamond(63, a, 13) + star(81, a, 7)),
          '#fff0a7',
        ),
      ),
      layer(debris(-9), ...sparks(16, '#ffc759', '#fff4d9')),
    ],
  },
  fenix: {
    ms: 860,
    trail: trail(richTrail('#ff7053', '#fff0a7')),
    impact: [
      layer(
        wave,
        stroke(ring(49), '#ff7053', 10, 0.14),
        stroke(ring(46), '#ffc759', 1.25, 0.87),
        stroke(arc(55, 3.41, 2.61), '#ff7053', 2.7, 0.83),
        stroke(arc(55, 0.24, 2.62), '#ffc759', 1.25, 0.8),
      ),
      layer(
        bloom(7),
        gem(feathers(0, 2, 4), '#ff7053', '#fff0a7', 0.9),
        gem(feathers(1, 3), '#ffc759', '#fff0a7', 0.9),
      ),
      layer(
        debris(-9),
        ...sparks(12, '#ff7053', '#fff0a7'),
        fill(star(76, -Math.PI / 2, 8), '#fff4d9'),
        fill(star(74, Math.PI / 2, 5), '#ffc759'),
      ),
    ],
  },
};

/** The side of the square in which the effect of a tile of that size is drawn, in px. */
export const tileFxSize = (width: number, height: number): number =>
  Math.max(108, Math.hypot(width, height) * 3.75);
