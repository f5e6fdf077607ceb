/*
 * Checks with which side and quality a photo is written, which result is kept, and when a photo
 * that cannot be written may go out unchanged. The fake encoder plays back a list of sizes and
 * notes each request, so a row can compare the steps as well as the outcome.
 */
import { preparePhotoBytes } from './preparePhotoBytes';

const MB = 1_000_000;
const picked = (width: number, height: number, given = {}) => ({
  uri: 'picked',
  width,
  height,
  bytes: 0,
  mime: 'image/jpeg',
  ...given,
});

/** Gives encodes of these sizes, one after the other, and notes what was asked for. */
function encoder(...sizes: (number | null)[]) {
  const asked: [number, number][] = [];
  const encode = async (edge: number, quality: number) => {
    // The number of requests so far picks the size, so it is read before the push; the uri is made
    // after it and counts from 1.
    const bytes = sizes[asked.length];
    asked.push([edge, quality]);
    return bytes === null ? null : { uri: `encode ${asked.length}`, bytes, width: edge, height: edge / 2 };
  };
  return { asked, encode };
}

test.each([
  ['a large one is made smaller', picked(4000, 3000), [2 * MB], [[2600, 0.88]], 1, 2600],
  ['an upright one, too', picked(3000, 4000), [2 * MB], [[2600, 0.88]], 1, 2600],
  ['a little larger than needed, it keeps its size', picked(2800, 2100), [2 * MB], [[2800, 0.88]], 1, 2800],
  ['a small one does not grow', picked(1200, 900), [MB], [[1200, 0.88]], 1, 1200],
  ['of unknown size', picked(0, 0), [MB], [[2600, 0.88]], 1, 2600],
  ['just small enough', picked(4000, 3000), [2.5 * MB], [[2600, 0.88]], 1, 2600],
  [
    'too heavy: once more, tighter',
    picked(4000, 3000),
    [2.6 * MB, 1.9 * MB],
    [
      [2600, 0.88],
      [2400, 0.85],
    ],
    2,
    2400,
  ],
  [
    'which can make it worse',
    picked(4000, 3000),
    [2.6 * MB, 2.7 * MB],
    [
      [2600, 0.88],
      [2400, 0.85],
    ],
    1,
    2600,
  ],
  [
    'or fail',
    picked(1200, 900),
    [2.6 * MB, null],
    [
      [1200, 0.88],
      [1200, 0.85],
    ],
    1,
    1200,
  ],
])('%s', async (_, source, sizes, steps, kept, edge) => {
  const { asked, encode } = encoder(...sizes);
  expect(await preparePhotoBytes(source, encode)).toMatchObject({
    uri: `encode ${kept}`,
    mime: 'image/jpeg',
    edge,
    previewable: true,
  });
  expect(asked).toEqual(steps);
});

// The limit is inclusive, so a single byte above 2.5 MB is turned away, and so is a size of 0,
// which means it is unknown.
test.each([
  ['image/heic', 2.5 * MB, true],
  ['image/heif', 1, true],
  ['image/heic', 2.5 * MB + 1, false],
  ['image/heic', 0, false],
  ['image/jpeg', MB, false],
])('of what cannot be written anew, %s with %d bytes may go out as it is: %s', async (mime, bytes, mayGo) => {
  const prepared = await preparePhotoBytes(picked(0, 0, { mime, bytes }), encoder(null).encode);
  if (mayGo) expect(prepared).toMatchObject({ uri: 'picked', mime, bytes, previewable: false });
  else expect(prepared).toBeNull();
});
