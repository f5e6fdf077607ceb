// Flat shapes in a square of 100, the light at the upper left, one shaded side at the right.

const shade = (path, opacity) => `<path d="${path}" fill="#1A0E08" fill-opacity="${opacity}"/>`;

/**
 * Reaches past the square's lower edge, and `portrait` scales it further out, so the shoulders run
 * off the picture.
 */
const clothes = (color) => `<path d="M12 104q2-26 25-26q13 9 26 0q23 4 25 26z" fill="${color}"/>`;

const hair = (color, path) => `<path d="${path}" fill="${color}"/>`;

/**
 * `y` is the middle of the face and moves neck and shading with it. The face comes after the neck
 * and its shadow, and covers their upper part.
 */
const head = (skin, y = 47) => `
  <rect x="42" y="${y + 12}" width="16" height="22" rx="7" fill="${skin}"/>
  ${shade(`M42 ${y + 20}q8 7 16 0v5q-8 7-16 0z`, 0.2)}
  <ellipse cx="50" cy="${y}" rx="19" ry="22" fill="${skin}"/>
  ${shade(`M57 ${y - 20}a19 22 0 0 1-2 41a25 25 0 0 0 2-41z`, 0.12)}`;

const eyes = (left = 41, right = 59, y = 48) =>
  `<g fill="#20150F"><circle cx="${left}" cy="${y}" r="2.5"/><circle cx="${right}" cy="${y}" r="2.5"/></g>`;

const line = (color, width, path) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round"/>`;

/**
 * A quadratic curve sinks half as far as its control point: with `half` 8 the point lies 7.6 down
 * and the mouth 3.8.
 */
const smile = (y = 58, half = 8) =>
  line('#5A2318', 2.6, `M${50 - half} ${y}q${half} ${half * 0.95} ${half * 2} 0`);

/**
 * Painted in order, later over earlier: the hair at the back must come before clothes and head,
 * the fringe after the head, and eyes and mouth after that.
 */
const renata = [
  '<circle cx="50" cy="15" r="13" fill="#2A1710"/>',
  hair('#2A1710', 'M24 56q-5-36 26-38q31 2 26 38q-2 12-8 14H32q-6-2-8-14z'),
  clothes('#F2B632'),
  head('#B97650'),
  hair('#2A1710', 'M29 48q0-24 21-26q20 2 21 25q-13-4-20-13q-7 10-22 14z'),
  eyes(),
  smile(),
  '<g fill="#F7D774"><circle cx="30.5" cy="57" r="3"/><circle cx="69.5" cy="57" r="3"/></g>',
];

const tiao = [
  clothes('#F4EEDC'),
  '<path d="M44 79l6 9 6-9v21H44z" fill="#E2D8BE"/>',
  head('#6B4029', 50),
  hair('#F1EDE4', 'M32 55q3 20 18 20t18-20q-5 6-10 5q-8-4-16 0q-5 1-10-5z'),
  line('#5A2318', 2.4, 'M43 62q7 5 14 0'),
  eyes(42, 58, 49),
  '<path d="M16 37q34-11 68 0q-6 6-34 5q-28 1-34-5z" fill="#F6E9C4"/>',
  '<path d="M30 35q0-21 20-21t20 21q-20-6-40 0z" fill="#FBF2D6"/>',
  '<path d="M30 35q20-6 40 0l0-6q-20-6-40 0z" fill="#1F4A35"/>',
];

/**
 * The glasses are centred on the default places from `eyes`, 41 and 59 at 48, and must move with
 * them.
 */
const marlene = [
  hair('#D9DAD6', 'M25 52q-3-34 25-35q28 1 25 35q0 8-6 9H31q-6-1-6-9z'),
  clothes('#2C6E8C'),
  head('#E3AE86'),
  hair('#ECECE7', 'M30 45q0-20 20-21q20 1 20 21q-5-11-15-13q-11 8-25 13z'),
  eyes(),
  `<g fill="none" stroke="#2B1D16" stroke-width="2.2">
    <circle cx="41" cy="48" r="7.2"/><circle cx="59" cy="48" r="7.2"/><path d="M48.2 47q1.8-1.6 3.6 0"/>
  </g>`,
  smile(60),
];

/**
 * The beard goes over the chin before the mouth is drawn, or it would hide it.
 */
const davi = [
  clothes('#D9573F'),
  head('#D39A70', 49),
  hair('#3B241A', 'M31 50q2 24 19 24t19-24q-3 8-8 8q-11-4-22 0q-5 0-8-8z'),
  line('#F3E6D6', 2.4, 'M43 62q7 5 14 0'),
  eyes(),
  hair('#3B241A', 'M29 44q-3-27 21-27t21 27q-4-9-9-11q-14 4-24 0q-6 3-9 11z'),
];

const bia = [
  hair('#5A2D1B', 'M22 84q-4-66 28-67q32 1 28 67z'),
  clothes('#2FA37C'),
  head('#EDBD97'),
  hair('#5A2D1B', 'M29 50q0-26 21-27q21 1 21 27q-3-14-13-19q-11 12-29 19z'),
  eyes(),
  smile(),
];

const jorge = [
  clothes('#2E3F66'),
  head('#8A5636', 49),
  hair('#1D1512', 'M31 42q-1-24 19-24t19 24q-4-8-8-9H39q-4 1-8 9z'),
  eyes(),
  smile(60, 9),
  line('#1D1512', 3, 'M43 56q7-4 14 0'),
];

/** Avatars are small and round: the face fills the disc. */
const portrait = (shapes) => () => ({
  width: 96,
  height: 96,
  content: `<g transform="scale(.96) translate(50 54) scale(1.16) translate(-50 -52)">${shapes.join('')}</g>`,
});

/**
 * A full square of one colour. Its size matches `portrait`, which has no ground of its own, so the
 * two can be laid over each other.
 */
const ground = (color) => () => ({
  width: 96,
  height: 96,
  content: `<rect width="96" height="96" fill="${color}"/>`,
});

/**
 * Name, shapes and ground colour. Each name becomes two file names, the second with `fundo-` in
 * front, so a change here renames pictures.
 */
const PEOPLE = [
  ['renata', renata, '#2F7D57'],
  ['tiao', tiao, '#C9853C'],
  ['marlene', marlene, '#8C3F3A'],
  ['davi', davi, '#2B5F86'],
  ['bia', bia, '#6B4A93'],
  ['jorge', jorge, '#3F6B3A'],
];

/** The players' portraits by file name, and the grounds that they begin with. */
export const people = PEOPLE.flatMap(([name, shapes, color]) => [
  { name, draw: portrait(shapes) },
  { name: `fundo-${name}`, draw: ground(color) },
]);
