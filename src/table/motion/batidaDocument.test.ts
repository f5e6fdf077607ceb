/*
 * Checks which layers are left to play for a win type, and where and when the points may be
 * written. The documents are built by hand with just the fields that are read. For the points, one
 * well-formed enclosure is the base, and each case changes a single thing about it to see whether
 * it still counts as wide.
 */
import { batidaLabelDelayMs, sourceForPresentation, v2ScoreRect } from './batidaDocument';
import { V2_SCORE, V2_SCORE_WIDE } from './batidaStageBoxes';
import type { LottieDocument } from './readLottieDocument';

const withLayers = (layers: object[], fr = 30): LottieDocument => ({
  fr,
  ip: 0,
  op: 90,
  w: 768,
  h: 768,
  layers,
});

const WIN_TYPES = ['simples', 'carroca', 'lelo', 'cruzada'];
/**
 * All four start hidden, so the test can tell that the chosen one is switched on.
 */
const typeLayers = WIN_TYPES.map((type) => ({ nm: `TYPE:${type}`, hd: true }));

test('of the four types only the one that was won is drawn', () => {
  const document = withLayers([{ nm: 'Rays' }, ...typeLayers, { nm: 'Ground' }]);
  expect(sourceForPresentation('BATIDA_V2', document, 'lelo')?.layers).toEqual([
    { nm: 'Rays' },
    { nm: 'TYPE:lelo', hd: false },
    { nm: 'Ground' },
  ]);
  // The chosen layer is copied before it is shown. The document given stays as it was and can
  // serve another round.
  expect(typeLayers[2].hd).toBe(true);
});

test('without exactly one layer for its type a round has no animation', () => {
  // Here "lelo" has two layers and "cruzada" none, and both are turned down.
  const document = withLayers([...typeLayers.slice(0, 3), { nm: 'TYPE:lelo' }]);
  expect(WIN_TYPES.map((type) => sourceForPresentation('BATIDA_V2', document, type) !== null)).toEqual([
    true,
    true,
    false,
    false,
  ]);
  // The first profile gets the very same document back without a look at its layers, but the win
  // type must still be one of the four.
  expect(sourceForPresentation('BATIDA_V1', document, 'cruzada')).toBe(document);
  expect(sourceForPresentation('BATIDA_V1', document, 'tranca')).toBeNull();
});

/**
 * Compared as JSON text, so the order of the points matters as much as their numbers.
 */
const HEXAGON = [
  [-90, -24],
  [90, -24],
  [99, 0],
  [90, 24],
  [-90, 24],
  [-99, 0],
];

interface Enclosure {
  vertices?: number[][];
  scale?: number[];
  readyFrame?: number;
  fr?: number;
}

/**
 * The last scale keyframe has no value of its own: the wide scale is looked for in the one before
 * it, but the centre in the last place keyframe. A third number in either is ignored.
 */
const withEnclosure = ({ vertices = HEXAGON, scale = [150, 100, 100], readyFrame = 42, fr }: Enclosure) =>
  withLayers(
    [
      {
        nm: 'Score enclosure',
        ks: {
          s: { a: 1, k: [{ t: 30, s: [100, 100] }, { t: readyFrame, s: scale }, { t: 90 }] },
          p: {
            a: 1,
            k: [
              { t: 30, s: [384, 700] },
              { t: readyFrame, s: [384, 676, 0] },
            ],
          },
        },
        shapes: [{ ty: 'sh', nm: 'Contour', ks: { a: 0, k: { v: vertices } } }],
      },
    ],
    fr,
  );

// Frame 42 is 1400 ms at 30 frames a second and 700 ms at 60. When the widening ends at frame 40
// the place is still wide, but no keyframe stands at 42, so the delay falls back to 120.
test.each<[Enclosure, typeof V2_SCORE, number]>([
  [{}, V2_SCORE_WIDE, 1400],
  [{ fr: 60 }, V2_SCORE_WIDE, 700],
  [{ readyFrame: 40 }, V2_SCORE_WIDE, 120],
  [{ scale: [100, 100] }, V2_SCORE, 120],
  [{ vertices: [...HEXAGON, [0, 0]] }, V2_SCORE, 120],
])('the points with the frame %j', (enclosure, rect, delayMs) => {
  const document = withEnclosure(enclosure);
  expect(v2ScoreRect(document)).toBe(rect);
  expect(batidaLabelDelayMs(document)).toBe(delayMs);
});

test('a frame around the points that is not in order is no wide one', () => {
  for (const broken of [
    {},
    { ks: null, shapes: 5 },
    { ks: { s: { k: [null, null] }, p: { k: 3 } }, shapes: [null] },
  ])
    expect(v2ScoreRect(withLayers([{ nm: 'Score enclosure', ...broken }]))).toBe(V2_SCORE);
});
