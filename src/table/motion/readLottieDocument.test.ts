/*
 * Pins down which animation bodies the reader accepts and what it returns for them. `sound` is the
 * smallest accepted base, and the rejected documents each spread a change over it, so a null
 * result stems from that change. Accepted ones must come back with the same values, minus the
 * foreign top-level keys.
 */
import { readLottieDocument } from './readLottieDocument';

const path = { ty: 'sh', ks: { a: 0, k: { c: true, v: [[0, 0]], i: [[0, 0]], o: [[0, 0]] } } };
const layer = { ty: 4, nm: 'Sun', ip: 0, op: 60, ks: { o: { a: 0, k: 100 } }, shapes: [path] };
/**
 * The second layer hangs on the first, so the ancestor walk goes from 1 to undefined and ends at a
 * root.
 */
const sound = {
  fr: 30,
  ip: 0,
  op: 60,
  w: 768,
  h: 768,
  layers: [
    { ...layer, ind: 1 },
    { ...layer, ind: 2, parent: 1 },
  ],
};

/**
 * Each step adds two levels, an object and its list. The shape itself sits at depth 4, so the
 * limit of 40 is passed well before 50 steps.
 */
const nested = (depth: number): object => (depth === 0 ? {} : { it: [nested(depth - 1)] });
const withShape = (shape: object) => ({ layers: [{ ...layer, shapes: [shape] }] });

test('of a sound document only what is drawn stays', () => {
  const outside = {
    uri: 'https://elsewhere.example/other.json',
    segments: [{ time: 1 }],
    assets: [{ id: 'photo', u: 'https://elsewhere.example/', p: 'photo.png', w: 1, h: 1 }],
    fonts: { list: [{ fName: 'A', fPath: 'https://elsewhere.example/a.css', origin: 1 }] },
  };
  expect(readLottieDocument({ ...sound, ...outside })).toEqual(sound);
});

// Spreading `fr: undefined` overwrites the base's 30, so the 30 expected here comes from the
// fallback.
test.each([{ fr: 0 }, { fr: undefined }, { fr: '60' }])('with %o it runs at the usual speed', (change) => {
  expect(readLottieDocument({ ...sound, ...change })?.fr).toBe(30);
});

// `op: 1e9` passes the check against `ip` and fails only on the largest number allowed. The last
// case holds 28 values a layer, 1.4 million in all against a limit of 200,000; a repeated object
// counts anew each time.
test.each<[string, object]>([
  ['an endless animation', { op: 1e9 }],
  ['no end', { op: undefined }],
  ['an end before its start', { ip: 60, op: 0 }],
  ['a start in the past', { ip: -5 }],
  ['an absurd speed', { fr: 1e6 }],
  ['a speed below 0', { fr: -30 }],
  ['a size that is no number', { w: NaN }],
  ['layers that are no list', { layers: { 0: layer } }],
  ['no layers', { layers: [] }],
  ['a layer that is no record', { layers: [layer, null] }],
  ['a picture', { layers: [{ ...layer, ty: 2, refId: 'photo' }] }],
  ['a text', { layers: [{ ...layer, ty: 5 }] }],
  ['a composition that can hold itself', { layers: [{ ...layer, ty: 0, refId: 'self' }] }],
  [
    'layers that hang on each other',
    {
      layers: [
        { ...layer, ind: 1, parent: 2 },
        { ...layer, ind: 2, parent: 1 },
      ],
    },
  ],
  ['a shape that repeats itself', withShape({ ty: 'rp', c: { a: 0, k: 1000 } })],
  ['an absurd number deep inside', withShape({ ...path, ks: { a: 0, k: [{ t: -1e300 }] } })],
  ['deep nesting', withShape(nested(50))],
  ['megabytes of layers', { layers: Array<object>(50_000).fill(layer) }],
])('is not played: %s', (_, change) => {
  expect(readLottieDocument({ ...sound, ...change })).toBeNull();
});

test('is not played: what is no record', () => {
  for (const body of [null, '<html>', 7, []]) expect(readLottieDocument(body)).toBeNull();
});
