import { box, fill, gradient, group, oval, shape } from './lottie.mjs';

const PIPS = [
  [],
  [[0, 0]],
  [
    [-1, -1],
    [1, 1],
  ],
  [
    [-1, -1],
    [0, 0],
    [1, 1],
  ],
  [
    [-1, -1],
    [1, -1],
    [-1, 1],
    [1, 1],
  ],
  [
    [-1, -1],
    [1, -1],
    [0, 0],
    [-1, 1],
    [1, 1],
  ],
  [
    [-1, -1],
    [1, -1],
    [-1, 0],
    [1, 0],
    [-1, 1],
    [1, 1],
  ],
];

/** How long a tile is that is 1 wide. */
export const TILE_LENGTH = 16 / 9;

/**
 * An ivory tile around its middle, `top` and `bottom` as counts, turned by `turn` degrees. The light comes from
 * the upper left and the edge shows below, however the tile is turned.
 */
export function tile(top, bottom, width, { turn = 0, edge = width * 0.09, ...moves } = {}) {
  const length = width * TILE_LENGTH;
  const corner = width * 0.15;
  const angle = (-turn * Math.PI) / 180;
  const turned = (x, y) => [
    x * Math.cos(angle) - y * Math.sin(angle),
    x * Math.sin(angle) + y * Math.cos(angle),
  ];
  const pips = [
    [top, -1],
    [bottom, 1],
  ].flatMap(([count, half]) =>
    PIPS[count].map(([x, y]) => [
      x * width * 0.25,
      half * (length * 0.25 - width * 0.01) + y * width * 0.235,
    ]),
  );
  const reach = length * 0.5;
  const face = gradient(
    { 0: '#FFFBF0', 0.65: '#F3E9D0', 1: '#E4D5B0' },
    turned(-reach * 0.5, -reach),
    turned(reach * 0.5, reach),
  );
  return group(
    [
      shape(box(...turned(0, edge), width, length, corner), fill('#8F7B4C')),
      shape(box(0, 0, width, length, corner), face),
      shape(box(0, 0, width * 0.8, width * 0.035, width * 0.017), fill('#B7A273')),
      shape(oval(0, 0, width * 0.13), fill('#C4923A')),
      pips.length > 0 &&
        shape(
          pips.map(([x, y]) => oval(x, y, width * 0.205)),
          fill('#131F19'),
        ),
    ].filter(Boolean),
    { turn, ...moves },
  );
}
