import type { LeagueRank } from '../../utils/leagueRanks';

type Rim = LeagueRank | 'NONE';

/** From the upper left to the lower right. */
export const RANK_RIM_GRADIENTS: Record<Rim, readonly [string, string, string]> = {
  BRONZE: ['#FFE0B5', '#cd7f32', '#75451E'],
  SILVER: ['#FFFFFF', '#BECAD5', '#657384'],
  GOLD: ['#FFF3B0', '#EABB39', '#956009'],
  PLATINUM: ['#F1FFFC', '#B4DAD4', '#4F8F8A'],
  DIAMOND: ['#F0FDFF', '#8BDCFB', '#397CBD'],
  MASTER: ['#2A180C', '#70481C', '#120C08'],
  NONE: ['#CBD5E1', '#64748B', '#334155'],
};

export const MASTER_COLORS = {
  gold: '#D4A443',
  shine: '#FFE6A3',
  shadow: '#70481C',
  ruby: '#9E0028',
  facet: '#FF1F4B',
  fillet: '#D40037',
  gleam: '#FFE8EF',
} as const;

const RIM_PX: Record<Rim, number> = {
  NONE: 1,
  BRONZE: 2,
  SILVER: 2,
  GOLD: 2.5,
  PLATINUM: 3,
  DIAMOND: 3.5,
  MASTER: 4,
};

export const rimThicknessForRank = (rank: LeagueRank | null): number => RIM_PX[rank ?? 'NONE'];

/** Radii and line widths of the ornaments. `c` is half the avatar's side. */
export function rimDetailRadii(c: number, thickness: number) {
  const unit = thickness / 2;
  return {
    outer: c - 0.15 * unit,
    inner: c - thickness + 0.1 * unit,
    outerRing: c - 0.2 * thickness,
    silverInnerRing: c - 0.775 * thickness,
    silverShade: [c - 0.6 * thickness, c - 0.375 * thickness],
    platinumInnerRing: c - 0.875 * thickness,
    diamondSplit: c - 0.5 * thickness,
    diamondOuterRing: c - 0.125 * thickness,
    hairline: 0.25 * unit,
    thin: 0.275 * unit,
    medium: 0.325 * unit,
    groove: 0.4 * unit,
    plate: 0.2 * unit,
  } as const;
}

type Point = readonly [number, number];

/** Degrees run clockwise from twelve o'clock. */
function pointAt(c: number, radius: number, degrees: number): Point {
  const angle = ((degrees - 90) * Math.PI) / 180;
  return [c + radius * Math.cos(angle), c + radius * Math.sin(angle)];
}

const at = ([x, y]: Point): string => `${x.toFixed(3)} ${y.toFixed(3)}`;
const polygon = (...corners: Point[]): string => `M${corners.map(at).join('L')}Z`;

/** A part of a ring, up to half of it, as the data of a path. */
export function segment(side: number, start: number, end: number, inner: number, outer: number): string {
  const c = side / 2;
  return (
    `M${at(pointAt(c, outer, start))}A${outer} ${outer} 0 0 1 ${at(pointAt(c, outer, end))}` +
    `L${at(pointAt(c, inner, end))}A${inner} ${inner} 0 0 0 ${at(pointAt(c, inner, start))}Z`
  );
}

/** Pieces of one colour make one path: on the phone every path is a view. */
export const joinPaths = (count: number, path: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => path(index)).join('');

/** A line across the ring. */
export const rimGroove = (side: number, degrees: number, inner: number, outer: number): string =>
  `M${at(pointAt(side / 2, inner, degrees))}L${at(pointAt(side / 2, outer, degrees))}`;

export const MASTER_PLATE_COUNT = 8;
const MASTER_PLATE_STEP_DEG = 360 / MASTER_PLATE_COUNT;
const MASTER_PLATE_GAP_DEG = 20;

/** A ruby sits in the middle of each gap between two plates. */
export const MASTER_RUBY_ANGLES = Array.from(
  { length: MASTER_PLATE_COUNT },
  (_, index) => (index + 1) * MASTER_PLATE_STEP_DEG,
);

export function masterPlateSpan(index: number): [start: number, end: number] {
  const start = index * MASTER_PLATE_STEP_DEG;
  return [start + MASTER_PLATE_GAP_DEG / 2, start + MASTER_PLATE_STEP_DEG - MASTER_PLATE_GAP_DEG / 2];
}

/** The band that carries the rubies. */
export function masterRubyFillet(c: number, thickness: number): { radius: number; width: number } {
  const { inner, outer, medium } = rimDetailRadii(c, thickness);
  return { radius: (inner + outer) / 2, width: Math.max(1.6 * medium, 0.42 * (outer - inner)) };
}

/** Places points by their way outward and sideways from the middle of a ruby. */
function rubyFrame(c: number, thickness: number, degrees: number) {
  const { inner, outer } = rimDetailRadii(c, thickness);
  const half = 0.42 * (outer - inner);
  const [x, y] = pointAt(c, (inner + outer) / 2, degrees);
  const [outX, outY] = pointAt(0, half, degrees);
  return (outward: number, sideways: number): Point => [
    x + outward * outX - sideways * outY,
    y + outward * outY + sideways * outX,
  ];
}

export function masterRubyDiamond(c: number, thickness: number, degrees: number) {
  const point = rubyFrame(c, thickness, degrees);
  const [outerTip, innerTip, oneSide, otherSide] = [
    point(1, 0),
    point(-1, 0),
    point(0, 1.15),
    point(0, -1.15),
  ];
  return {
    innerHalf: polygon(innerTip, oneSide, otherSide),
    outerHalf: polygon(outerTip, oneSide, otherSide),
    outline: polygon(outerTip, oneSide, innerTip, otherSide),
  };
}

export function masterRubyHighlight(c: number, thickness: number, degrees: number): string {
  const point = rubyFrame(c, thickness, degrees);
  return polygon(point(0.12 + 0.42, 0), point(0.12 + 0.05, 0.22), point(0.12 + 0.05, -0.22));
}
