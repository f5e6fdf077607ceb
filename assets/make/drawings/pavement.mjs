// The square's floor: small hand-cut stones, light and dark, laid in waves.

const STONE = 6.2;
/**
 * A share of a stone: a corner strays at most 0.13 × 6.2, about 0.8 units, each way. Below 0.5,
 * neighbouring corners cannot change places.
 */
const STONE_JITTER = 0.13;
/**
 * How far each corner is drawn in towards the stone's centre, which leaves the gaps.
 */
const JOINT = 0.34;
const LIGHT_STONE = [246, 233, 200];
const DARK_STONE = [22, 72, 46];
const WAVE = { length: 220, period: 104, amplitude: 27, swell: 0.11 };

/** Mulberry32: the same seed lays the same floor every time. */
function seededRandom(seed) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // `>>> 0` makes the number unsigned, so the result lies from 0 up to but not including 1.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}

/**
 * True on a light wave. The sine shifts the rows and also sets the light share of each, from 0.39
 * to 0.61. At x 55 the swing is 1, so y 30 gives row 57 / 104 = 0.55, below 0.61: light.
 */
function onLightWave(x, y) {
  const swing = Math.sin((2 * Math.PI * x) / WAVE.length);
  const row = (y + WAVE.amplitude * swing) / WAVE.period;
  return row - Math.floor(row) < 0.5 + WAVE.swell * swing;
}

/**
 * Its centre alone decides the colour, so no stone is split by a wave's edge. It takes one number
 * from `random`, so the order of the stones is part of the pattern.
 */
function stone(corners, random) {
  const centerX = corners.reduce((sum, [x]) => sum + x, 0) / 4;
  const centerY = corners.reduce((sum, [, y]) => sum + y, 0) / 4;
  const light = onLightWave(centerX, centerY);
  const shift = (random() - 0.5) * (light ? 26 : 16);
  // A light part may reach 246 + 13 = 259 and needs the cap; the darkest, 22 − 8, stays above
  // zero.
  const color = (light ? LIGHT_STONE : DARK_STONE).map((part) => Math.round(Math.min(255, part + shift)));
  const outline = corners.map(([x, y]) => {
    // A share of the way to the centre that comes to JOINT units whatever the corner's distance.
    const inward = JOINT / Math.hypot(centerX - x, centerY - y);
    return `${(x + (centerX - x) * inward).toFixed(1)} ${(y + (centerY - y) * inward).toFixed(1)}`;
  });
  return `<path d="M${outline.join('L')}Z" fill="rgb(${color})"/>`;
}

function stones(width, height) {
  const random = seededRandom(11);
  // The grid starts one stone outside the edge, so jitter bares no border: a width of 360 gives 59
  // + 3 columns.
  const columns = Math.ceil(width / STONE) + 3;
  const rows = Math.ceil(height / STONE) + 3;
  const place = (index) => (index - 1 + (random() - 0.5) * 2 * STONE_JITTER) * STONE;
  // Corners are laid once and shared by up to four stones, so neighbours keep an even joint. All
  // the jitter is drawn here, before any shade.
  const corners = Array.from({ length: rows + 1 }, (_, row) =>
    Array.from({ length: columns + 1 }, (_, column) => [place(column), place(row)]),
  );
  // It shows through the joints.
  let floor = `<rect width="${width}" height="${height}" fill="#14382A"/>`;
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const [above, below] = [corners[row], corners[row + 1]];
      floor += stone([above[column], above[column + 1], below[column + 1], below[column]], random);
    }
  }
  return floor;
}

const stop = (offset, color, opacity) =>
  `<stop offset="${offset}" stop-color="${color}" stop-opacity="${opacity}"/>`;

/** An elliptic light or shade over the whole floor. */
const glow = (id, { x, y, radiusX, radiusY }, stops) =>
  `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1"
    gradientTransform="translate(${x} ${y}) scale(${radiusX} ${radiusY})">${stops}</radialGradient>
  <rect width="100%" height="100%" fill="url(#${id})"/>`;

const LAMPLIGHT =
  stop(0, '#FFDD8F', 0.8) + stop(0.3, '#FFC45A', 0.52) + stop(0.7, '#C08A2A', 0.2) + stop(1, '#C08A2A', 0);

/** Under one lamp. Bright, for the sign-in screens lay a nearly black veil over it. */
export function lampPavement() {
  const [width, height] = [360, 800];
  const lamp = { x: 128, y: 120 };
  const night =
    stop(0, '#03110A', 0) +
    stop(0.28, '#03110A', 0.12) +
    stop(0.62, '#03110A', 0.62) +
    stop(1, '#03110A', 0.9);
  return {
    width,
    height,
    content:
      stones(width, height) +
      glow('warm', { ...lamp, radiusX: 330, radiusY: 300 }, LAMPLIGHT) +
      glow('night', { ...lamp, radiusX: 520, radiusY: 560 }, night),
  };
}

/** The same for wide windows, whose veil is thinner: the floor itself is darker. */
export function lampPavementWide() {
  const [width, height] = [960, 600];
  const lamp = { x: 330, y: 90 };
  const night =
    stop(0, '#03110A', 0.5) +
    stop(0.28, '#03110A', 0.58) +
    stop(0.62, '#03110A', 0.78) +
    stop(1, '#03110A', 0.92);
  return {
    width,
    height,
    content:
      stones(width, height) +
      glow('warm', { ...lamp, radiusX: 430, radiusY: 300 }, LAMPLIGHT) +
      glow('night', { ...lamp, radiusX: 700, radiusY: 540 }, night),
  };
}

function unlitPavement(width, height, { x, radius }) {
  const night = stop(0, '#1A2416', 0.8) + stop(0.5, '#0A130E', 0.88) + stop(1, '#050A07', 0.94);
  const content = stones(width, height) + glow('night', { x, y: 0, radiusX: radius, radiusY: radius }, night);
  return { width, height, content };
}

/** Late at night, dark enough to carry text. */
export const nightPavement = () => unlitPavement(360, 800, { x: 96, radius: 620 });

/** The same for a phone that lies on its side. */
export const nightPavementWide = () => unlitPavement(840, 400, { x: 200, radius: 760 });

/** One wave between x `from` and `to`: a band whose thickness swells and shrinks along the way. */
export function waveBand({ from, to, y, amplitude, length, thickness, phase, swell, steps = 48 }) {
  const upper = [];
  const lower = [];
  for (let step = 0; step <= steps; step++) {
    const way = ((to - from) * step) / steps;
    const swing = Math.sin((2 * Math.PI * way) / length + phase);
    const middle = y + amplitude * swing;
    const half = (thickness * (1 + swell * swing)) / 2;
    upper.push(`${(from + way).toFixed(2)} ${(middle - half).toFixed(2)}`);
    // Put in front, so that the lower edge runs back from `to` to `from` and the outline closes
    // without crossing itself.
    lower.unshift(`${(from + way).toFixed(2)} ${(middle + half).toFixed(2)}`);
  }
  return `M${[...upper, ...lower].join('L')}Z`;
}

/** Waves on clear ground, the texture behind large dialogs. */
export function waveTexture() {
  const [width, height] = [474, 880];
  // Each band starts and ends 10 units outside the picture, which hides its ends. With a swell of
  // 0.3 the half thickness runs from 12.6 to 23.4.
  const bands = Array.from({ length: 12 }, (_, row) =>
    waveBand({
      from: -10,
      to: 484,
      y: 30 + row * 74,
      amplitude: 22,
      length: 190,
      thickness: 36,
      phase: row % 2 ? 0 : 0.4,
      swell: 0.3,
      steps: 80,
    }),
  );
  return { width, height, content: `<path d="${bands.join('')}" fill="#1CBB3D" fill-opacity=".62"/>` };
}
