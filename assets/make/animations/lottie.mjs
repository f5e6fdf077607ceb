/**
 * Writes Lottie documents. Lists run from the lowest thing to the highest, as in SVG; Lottie's own run the
 * other way. Only what every player draws is used: shapes, fills, strokes, gradients and transforms.
 */
const FRAMES_PER_SECOND = 30;
export const SIDE = 768;

const round = (value, digits = 1) => Math.round(value * 10 ** digits) / 10 ** digits;
const rounded = (value, digits) =>
  Array.isArray(value) ? value.map((one) => round(one, digits)) : round(value, digits);

/** As in CSS: x1, y1, x2, y2. */
const EASE = {
  out: [0.16, 0.8, 0.4, 1],
  in: [0.55, 0, 0.9, 0.5],
  both: [0.5, 0, 0.3, 1],
  even: [0.33, 0.33, 0.67, 0.67],
};

/** A value that changes: `[frame, value, how it goes on from there]` for each key. */
export const keys = (...moments) => ({ moments });

/** Goes to a value, a little past it, and rests there. */
export function settle(start, from, to, { frames = 8, past = 0.12, rest = frames * 1.5 } = {}) {
  const between = (share) =>
    Array.isArray(to) ? to.map((end, at) => from[at] + (end - from[at]) * share) : from + (to - from) * share;
  return keys(
    [start, from, 'out'],
    [start + frames, between(1 + past), 'both'],
    [Math.round(start + frames + rest * 0.5), between(1 - past * 0.3), 'both'],
    [Math.round(start + frames + rest), to],
  );
}

function property(value, digits) {
  if (!value.moments) return { k: rounded(value, digits) };
  const k = value.moments.map(([t, s, ease = 'both'], at) => {
    const key = { t: Math.round(t), s: [rounded(s, digits)].flat() };
    if (at === value.moments.length - 1) return key;
    if (ease === 'hold') return { ...key, h: 1 };
    const [x1, y1, x2, y2] = EASE[ease];
    return { ...key, o: { x: x1, y: y1 }, i: { x: x2, y: y2 } };
  });
  return { a: 1, k };
}

/** What is left out stands for rest, but the browser's player asks for the opacity. */
function transform({ at = [0, 0], pivot, scale, turn, opacity = 100 }) {
  return {
    p: property(at),
    ...(pivot && { a: property(pivot) }),
    ...(scale && { s: property(scale) }),
    ...(turn && { r: property(turn, 2) }),
    o: property(opacity, 0),
  };
}

const channels = (hex) => [1, 3, 5].map((from) => round(parseInt(hex.slice(from, from + 2), 16) / 255, 2));

export const fill = (color, opacity = 100) => ({
  ty: 'fl',
  c: { k: [...channels(color), 1] },
  o: property(opacity, 0),
  r: 1,
});

export const stroke = (color, width, opacity = 100) => ({
  ty: 'st',
  c: { k: [...channels(color), 1] },
  o: property(opacity, 0),
  w: property(width),
  lc: 2,
  lj: 2,
});

/** `stops` are colors by offset; a round one runs from `from` outwards to `to`. */
export function gradient(stops, from, to, isRound = false) {
  const offsets = Object.keys(stops).sort((a, b) => a - b);
  const k = offsets.flatMap((offset) => [Number(offset), ...channels(stops[offset])]);
  return {
    ty: 'gf',
    o: property(100),
    r: 1,
    t: isRound ? 2 : 1,
    s: property(from),
    e: property(to),
    g: { p: offsets.length, k: { k } },
  };
}

export const box = (x, y, width, height, corner = 0) => ({
  ty: 'rc',
  p: property([x, y]),
  s: property([width, height]),
  r: property(corner),
});

export const oval = (x, y, width, height = width) => ({
  ty: 'el',
  p: property([x, y]),
  s: property([width, height]),
});

/** Straight lines between points. */
export const line = (points, closed = true) => {
  const flat = points.map(() => [0, 0]);
  return { ty: 'sh', ks: { k: { v: points.map((point) => rounded(point)), i: flat, o: flat, c: closed } } };
};

/** One outline of SVG path data with absolute M, L, C, Q and Z. */
export function curve(data) {
  const [v, i, o] = [[], [], []];
  let closed = false;
  const add = (point, out = [0, 0]) => {
    v.push(point);
    i.push([0, 0]);
    o.push(out);
  };
  const towards = (from, to, share = 1) => [(to[0] - from[0]) * share, (to[1] - from[1]) * share];
  for (const [, command, numbers] of data.matchAll(/([MLCQZ])([^MLCQZ]*)/g)) {
    const all = (numbers.match(/-?[\d.]+/g) ?? []).map(Number);
    const size = { M: 2, L: 2, C: 6, Q: 4, Z: 1 }[command];
    if (command === 'Z') closed = true;
    for (let at = 0; at + size <= all.length; at += size) {
      const points = [];
      for (let pair = at; pair < at + size; pair += 2) points.push([all[pair], all[pair + 1]]);
      const end = points.at(-1);
      const start = v.at(-1);
      if (command === 'C') o[o.length - 1] = towards(start, points[0]);
      if (command === 'Q') o[o.length - 1] = towards(start, points[0], 2 / 3);
      add(end);
      if (command === 'C') i[i.length - 1] = towards(end, points[1]);
      if (command === 'Q') i[i.length - 1] = towards(end, points[0], 2 / 3);
    }
  }
  const [first, last] = [v[0], v.at(-1)];
  if (closed && v.length > 1 && Math.hypot(first[0] - last[0], first[1] - last[1]) < 0.01) {
    i[0] = i.at(-1);
    for (const list of [v, i, o]) list.pop();
  }
  const tidy = (list, digits) => list.map((point) => rounded(point, digits));
  // Half a unit more or less at a handle is nowhere to be seen.
  return { ty: 'sh', ks: { k: { v: tidy(v), i: tidy(i, 0), o: tidy(o, 0), c: closed } } };
}

export const shifted = (outline, x, y) => {
  const v = outline.ks.k.v.map((point) => rounded([point[0] + x, point[1] + y]));
  return { ...outline, ks: { k: { ...outline.ks.k, v } } };
};

/** Path data that goes on along a circle around the origin, between two angles in radians. */
export function along(radius, from, to, steps = 4) {
  const sweep = (to - from) / steps;
  const handle = (4 / 3) * Math.tan(sweep / 4);
  return Array.from({ length: steps }, (_, step) => {
    const [a, b] = [from + step * sweep, from + (step + 1) * sweep];
    const [ax, ay, bx, by] = [Math.cos(a), Math.sin(a), Math.cos(b), Math.sin(b)];
    const points = [ax - handle * ay, ay + handle * ax, bx + handle * by, by - handle * bx, bx, by];
    return `C${points.map((value) => (value * radius).toFixed(2)).join(' ')}`;
  }).join('');
}

/** Outlines with one look; the first style lies lowest. */
export const shape = (outlines, styles, moves = {}) => ({
  ty: 'gr',
  it: [...[outlines].flat(), ...[styles].flat().reverse(), { ty: 'tr', ...transform(moves) }],
});

export const group = (parts, moves = {}) => ({
  ty: 'gr',
  it: [...parts.flat(Infinity).reverse(), { ty: 'tr', ...transform(moves) }],
});

export const layer = (name, parts, { from = 0, to, ...moves } = {}) => ({
  nm: name,
  shapes: parts.flat(Infinity).reverse(),
  ks: transform(moves),
  ip: from,
  op: to,
});

/** `poster` is the frame that stays when the motion is over. */
export function animation(name, frames, layers) {
  return {
    v: '5.7.0',
    nm: name,
    fr: FRAMES_PER_SECOND,
    ip: 0,
    op: frames,
    w: SIDE,
    h: SIDE,
    ddd: 0,
    assets: [],
    markers: [{ cm: 'poster', tm: frames - 1, dr: 0 }],
    layers: layers
      .flat()
      .reverse()
      .map(({ op = frames, ...rest }, at) => ({
        ddd: 0,
        ind: at + 1,
        ty: 4,
        sr: 1,
        ao: 0,
        bm: 0,
        st: 0,
        op,
        ...rest,
      })),
  };
}
