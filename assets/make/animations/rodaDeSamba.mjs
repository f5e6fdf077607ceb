/*
 * Builds the winning scene of a shaken and struck drum as a Lottie animation of 80 frames.
 * rodaDeSamba lists the layers from back to front: the guitar lies under the drum, the words and
 * the falling tile on top. Rim, jingles and skin are separate layers that share arrive, so they
 * grow and dip as one body, while just the first two also take shake. KNOCK is the beat that the
 * tile, the dip, the hum and the hopping letters follow.
 */
import {
  along,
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
  stroke,
} from './lottie.mjs';
import { tile } from './tile.mjs';
import { scoreEnclosure, typeLayers, word } from './winType.mjs';

const CENTER = [384, 330];
/**
 * The frame in which the tile hits the drum. The tile sets out 7 frames earlier, so a smaller
 * value than 7 would put its first key before frame 0.
 */
const KNOCK = 9;

/** The drum is shaken, then struck, and hums out. */
const shake = (share = 1, late = 0) =>
  keys(
    [0, -30 * share, 'out'],
    [4 + late, 13 * share, 'both'],
    [KNOCK + late, -7 * share, 'out'],
    [KNOCK + 4 + late, 9 * share, 'both'],
    [KNOCK + 10 + late, -5 * share, 'both'],
    [KNOCK + 17 + late, 2.5 * share, 'both'],
    [KNOCK + 26 + late, 0],
  );

/**
 * The dip to 95 comes 2 frames after the knock, as an answer to the blow. There is no turn in
 * here: skin uses it as it is and its painted waves stay level while the rim swings.
 */
const arrive = {
  at: CENTER,
  scale: keys(
    [0, [60, 60], 'out'],
    [5, [104, 104], 'both'],
    [KNOCK, [100, 100], 'out'],
    [KNOCK + 2, [95, 95], 'both'],
    [KNOCK + 8, [102, 102], 'both'],
    [KNOCK + 14, [100, 100]],
  ),
  opacity: keys([0, 0, 'even'], [3, 100]),
};

/**
 * Degrees count clockwise from the top, with y growing downwards: 0 gives 0, -radius and 90 gives
 * radius, 0.
 */
const polar = (degrees, radius) => [
  Math.sin((degrees * Math.PI) / 180) * radius,
  -Math.cos((degrees * Math.PI) / 180) * radius,
];
const JINGLES = Array.from({ length: 10 }, (_, at) => at * 36);

const rim = () =>
  layer(
    'Rim',
    [
      shape(oval(0, 10, 596), fill('#03100A', 70)),
      shape(
        oval(0, 0, 592),
        gradient({ 0: '#C98046', 0.5: '#9A5629', 1: '#63331A' }, [-200, -220], [210, 230]),
      ),
      shape(oval(0, 0, 574), stroke('#E3A868', 3, 70)),
    ],
    { ...arrive, turn: shake() },
  );

/**
 * Each jingle is turned by the angle it is placed at, so its long side follows the rim. At radius
 * 273 and 34 high it covers 256 to 290, between the skin's edge at 251 and the rim's at 296. The
 * swing is 12 % wider than the rim's and, after the first key, one frame later, which makes the
 * jingles seem loose.
 */
const jingles = () =>
  layer(
    'Jingles',
    JINGLES.map((degrees) =>
      group(
        [
          shape(box(0, 0, 78, 34, 17), fill('#3A1C0C')),
          shape([box(0, -7, 60, 9, 4.5), box(0, 7, 60, 9, 4.5)], fill('#E9C36F')),
          shape([box(0, -9, 44, 3, 1.5), box(0, 5, 44, 3, 1.5)], fill('#FFF0BE')),
        ],
        { at: polar(degrees, 273), turn: degrees },
      ),
    ),
    { ...arrive, turn: shake(1.12, 1) },
  );

/** Painted on the skin, like the pavement by the sea. */
function wave(edge, color) {
  // Half the width of the skin's light oval, 490; the two must change together or the paint leaves
  // the skin or falls short of its edge.
  const radius = 245;
  // The angle at which the level `edge` meets the circle. For 146 it is about 36.6 degrees and
  // `half` about 197. An edge beyond the radius would give NaN.
  const angle = Math.asin(edge / radius);
  const half = Math.cos(angle) * radius;
  // Four curves, each a quarter of the chord wide, go up and down in turn. The control points lie
  // evenly about the middle of each curve and 26 off the level, so a crest reaches three quarters
  // of that, 19.5.
  const crests = [-0.5, 0, 0.5, 1].map((end, at) => {
    const [x, rise] = [half * end, at % 2 ? 26 : -26];
    return `C${x - half * 0.34} ${edge + rise} ${x - half * 0.16} ${edge + rise} ${x} ${edge}`;
  });
  return shape(
    curve(`M${-half} ${edge}${crests.join('')}${along(radius, angle, Math.PI - angle)}Z`),
    fill(color),
  );
}

/**
 * Each wave fills everything down to the skin's lower edge and the next one covers most of it.
 * What remains of the first is a band about 18 high, of the second one about 30.
 */
const skin = () =>
  layer(
    'Skin',
    [
      shape(oval(0, 0, 502), fill('#5A2E14')),
      shape(
        oval(0, 0, 490),
        gradient({ 0: '#FFFBF0', 0.7: '#F3E6C8', 1: '#D9C08C' }, [-40, -60], [190, 200], true),
      ),
      wave(128, '#E2B04A'),
      wave(146, '#157A3E'),
      wave(176, '#0C4A28'),
    ],
    arrive,
  );

/**
 * The ring grows from 80 to 464 wide and so stays within the skin. It has faded to 0 on the last
 * key, one frame before the layer ends.
 */
const hum = (start, color) =>
  layer('Hum', [shape(oval(0, 0, 200), stroke(color, keys([start, 12, 'out'], [start + 15, 2])))], {
    from: start,
    to: start + 16,
    at: CENTER,
    scale: keys([start, [40, 40], 'out'], [start + 15, [232, 232]]),
    opacity: keys([start, 80, 'in'], [start + 15, 0]),
  });

const title = () =>
  layer('Title', [word('BATIDA!', 34, 9, fill('#A63A24'))], {
    at: [384, 282],
    scale: keys([2, [0, 0], 'out'], [7, [114, 114], 'both'], [12, [100, 100]]),
  });

/**
 * Every letter has its own keys, one frame behind its left neighbour. Its growth ends at 8 + at,
 * one frame before its hop begins at KNOCK + at; an earlier KNOCK would make the two overlap.
 */
const types = () =>
  typeLayers(62, -1, (places) =>
    places.map(({ x, outlines }, at) =>
      shape(outlines, fill('#13211A'), {
        at: keys(
          [KNOCK + at, [384 + x, 370], 'out'],
          [KNOCK + 3 + at, [384 + x, 354], 'in'],
          [KNOCK + 6 + at, [384 + x, 370]],
        ),
        scale: keys([2 + at, [0, 0], 'out'], [5 + at, [118, 118], 'both'], [8 + at, [100, 100]]),
      }),
    ),
  );

/**
 * The quarter turn is given to tile, not to the layer, so that the edge still shows below the
 * lying tile.
 */
const winner = () =>
  layer('Tile', [shape(box(4, 14, 160, 90, 16), fill('#5A3A12', 48)), tile(4, 4, 88, { turn: -90 })], {
    at: keys(
      [KNOCK - 7, [430, 150], 'in'],
      [KNOCK, [384, 192], 'out'],
      [KNOCK + 4, [384, 172], 'in'],
      [KNOCK + 8, [384, 192]],
    ),
    scale: keys([KNOCK - 7, [170, 170], 'in'], [KNOCK, [100, 100]]),
    turn: keys([KNOCK - 7, 36, 'in'], [KNOCK, -4, 'out'], [KNOCK + 4, 5, 'in'], [KNOCK + 8, 0]),
    opacity: keys([KNOCK - 7, 0, 'even'], [KNOCK - 5, 100]),
  });

/** A small guitar of four strings, most of it behind the drum. */
const cavaquinho = () => {
  // The guitar is drawn upright around the drum's middle, with the body below and the head above.
  // One turn to 41 degrees then swings both ends out from behind the drum, which hides the rest.
  const strings = [-9, -3, 3, 9];
  return layer(
    'Cavaquinho',
    [
      shape(
        curve(
          'M0 130C70 130 92 168 84 204C78 230 84 246 100 270C126 314 84 372 0 372C-84 372 -126 314 -100 270C-84 246 -78 230 -84 204C-92 168 -70 130 0 130Z',
        ),
        [
          gradient({ 0: '#E2A253', 0.6: '#C07A33', 1: '#8A4E1E' }, [-90, 150], [100, 360]),
          stroke('#4A260F', 8),
        ],
      ),
      shape(box(0, 344, 74, 14, 5), fill('#3A1C0C')),
      shape(box(0, -100, 42, 480, 4), fill('#5A2E14')),
      shape(
        [-300, -262, -226].map((y) => box(0, y, 42, 4)),
        fill('#E9C36F'),
      ),
      shape(
        line([
          [-27, -338],
          [27, -338],
          [34, -430],
          [12, -444],
          [-12, -444],
          [-34, -430],
        ]),
        [fill('#7A4420'), stroke('#4A260F', 5)],
      ),
      shape(
        [-1, 1].flatMap((side) => [-366, -404].map((y) => box(side * 42, y, 22, 14, 6))),
        fill('#FFF3D6'),
      ),
      shape(
        strings.map((x) =>
          line(
            [
              [x, -400],
              [x, 344],
            ],
            false,
          ),
        ),
        stroke('#FFF3D6', 2.2),
      ),
    ],
    {
      at: CENTER,
      turn: keys(
        [1, 70, 'out'],
        [KNOCK - 1, 37, 'both'],
        [KNOCK + 5, 44, 'both'],
        [KNOCK + 13, 39.5, 'both'],
        [KNOCK + 22, 41],
      ),
      scale: keys([1, [72, 72], 'out'], [8, [93, 93]]),
      opacity: keys([1, 0, 'even'], [4, 100]),
    },
  );
};

/** The drum, the strings and a tile that keeps the beat. */
export const rodaDeSamba = () =>
  animation('Roda de Samba', 80, [
    cavaquinho(),
    rim(),
    jingles(),
    skin(),
    hum(KNOCK, '#B98B45'),
    hum(KNOCK + 7, '#B98B45'),
    title(),
    types(),
    winner(),
    scoreEnclosure(),
  ]);
