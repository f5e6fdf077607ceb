import type { PassingMotion } from './passingMotion';

/** One path, however many shapes it has: each mark costs a view whenever its effect is shown. */
export interface TileFxMark {
  /** Spans −112 to 112 both ways around the tile's centre. */
  d: string;
  fill?: string;
  stroke?: string;
  /** Of the stroke. */
  width?: number;
  opacity?: number;
}

export interface TileFxLayer {
  ink: readonly TileFxMark[];
  /** How it comes and goes. */
  course: Pick<PassingMotion, 'opacity' | 'scale' | 'degrees'>;
}

type Polar = [radius: number, angle: number];

const round = (value: number) => Math.round(value * 10) / 10;
const at = (...[r, a]: Polar) => `${round(r * Math.cos(a))} ${round(r * Math.sin(a))}`;

const arc = (r: number, start: number, sweep: number): string =>
  `M${at(r, start)}A${r} ${r} 0 ${sweep > Math.PI ? 1 : 0} 1 ${at(r, start + sweep)}`;

const line = (...points: Polar[]): string => `M${points.map((point) => at(...point)).join('L')}`;

/** Each pair bows towards its first point and ends at its second. */
const curve = (start: Polar, ...bows: [Polar, Polar][]): string =>
  `M${at(...start)}${bows.map(([towards, end]) => `Q${at(...towards)} ${at(...end)}`).join('')}`;

const dot = (r: number, a: number, size: number): string =>
  `M${at(r, a)}m${-size} 0a${size} ${size} 0 1 1 ${2 * size} 0a${size} ${size} 0 1 1 ${-2 * size} 0Z`;

const ring = (r: number): string => dot(0, 0, r);

/** Four points, upright wherever it stands. */
function star(r: number, a: number, size: number): string {
  const bow = (towardsX: number, towardsY: number, x: number, y: number) =>
    `q${[towardsX, towardsY, x, y].map((share) => round(share * size)).join(' ')}`;
  const [waist, side] = [0.19, 0.64];
  return [
    `M${at(r, a)}m0 ${-size}`,
    bow(waist, 1 - waist, side, 1),
    bow(waist - side, waist, -side, 1),
    bow(-waist, waist - 1, -side, -1),
    bow(side - waist, -waist, side, -1),
    'Z',
  ].join('');
}

const diamond = (r: number, a: number, half: number): string =>
  `${line([r - half, a], [r, a - 0.045], [r + half, a], [r, a + 0.045])}Z`;

/** How much of each corner shapes may take, so that none covers the pips of the tiles before and after. */
const CORNER_FAN = 1;

/** The same number of shapes towards each corner, where no other tile lies. */
const corners = (count: number, draw: (angle: number, index: number) => string): string =>
  Array.from({ length: count }, (_, index) => {
    const each = count / 4;
    const corner = Math.floor(index / each) + 0.5;
    const step = ((index % each) + 0.5) / each - 0.5;
    return draw((corner * Math.PI) / 2 + step * CORNER_FAN, index);
  }).join('');

/** Short streaks, each with a dot before it. Every third is strong. */
function sparks(count: number, streak: string, tip: string): TileFxMark[] {
  const reach = (i: number) => 52 + ((11 * i) % 19);
  const streaks = (strong: boolean) =>
    corners(count, (a, i) => {
      if ((i % 3 === 0) !== strong) return '';
      const r = reach(i);
      return curve(
        [r - 6, a - 0.02],
        [
          [r + 1, a + 0.025],
          [r + 6, a + 0.015],
        ],
      );
    });
  return [
    { d: streaks(true), stroke: streak, width: 1.6, opacity: 0.76 },
    { d: streaks(false), stroke: streak, width: 1, opacity: 0.76 },
    {
      d: corners(count, (a, i) => dot(reach(i) + 12, a + 0.022, i % 3 ? 0.85 : 1.55)),
      fill: tip,
      opacity: 0.85,
    },
  ];
}

/** How the marks of the effects are built. Angles are in radians, clockwise from the right. */
export const tileFxInk = { arc, line, curve, dot, ring, star, diamond, corners, sparks };

type Moment = [share: number, alpha: number, scale: number, degrees?: number];

const course = (...moments: Moment[]): TileFxLayer['course'] => ({
  opacity: moments.map(([share, alpha]) => [share, alpha]),
  scale: moments.map(([share, , scale]) => [share, scale]),
  degrees: moments.map(([share, , , degrees = 0]) => [share, degrees]),
});

/** How layers come and go. Each is invisible at both ends. */
export const tileFxCourses = {
  wave: course([0, 0, 0.97], [0.13, 0.95, 1.03], [0.4, 0.64, 1.1], [1, 0, 1.35]),
  trail: course([0, 0, 0.76], [0.24, 0.78, 0.96], [0.66, 0.91, 1], [1, 0, 1.02]),
  bloom: (turn = 0) =>
    course([0, 0, 0.95], [0.21, 1, 1], [0.56, 0.66, 1.08, 0.45 * turn], [1, 0, 1.22, turn]),
  debris: (turn = 0) =>
    course([0, 0, 0.91], [0.24, 0.94, 0.96], [0.55, 0.72, 1.1, 0.4 * turn], [1, 0, 1.36, turn]),
};
