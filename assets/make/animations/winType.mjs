import { letters } from './lettering.mjs';
import { fill, keys, layer, line, shape, shifted, stroke } from './lottie.mjs';

const WIN_TYPES = { simples: 'SIMPLES', carroca: 'CARROÇA', lelo: 'LÁ E LÔ', cruzada: 'CRUZADA' };

/**
 * One layer for each way to win; the app keeps that of the round. `draw` gets the letters of the word, which is
 * always seven places long, blanks included.
 */
export const typeLayers = (height, spacing, draw, moves) =>
  Object.entries(WIN_TYPES).map(([type, word]) => ({
    ...layer(`TYPE:${type}`, draw(letters(word, height, spacing), word), moves),
    ...(type !== 'simples' && { hd: true }),
  }));

/** A word in one piece, around its middle. */
export const word = (text, height, spacing, styles, moves) =>
  shape(
    letters(text, height, spacing).flatMap(({ x, outlines }) => outlines.map((ring) => shifted(ring, x, 0))),
    styles,
    moves,
  );

/** The frame in which the app writes the points. Its form and its last place are what the app knows it by. */
export function scoreEnclosure({ isWide = false, edge = '#D9AE55', ground = '#0C1812' } = {}) {
  const contour = line([
    [-90, -24],
    [90, -24],
    [99, 0],
    [90, 24],
    [-90, 24],
    [-99, 0],
  ]);
  const place = [384, 676];
  return layer('Score enclosure', [fill(ground), stroke(edge, 4), { ...contour, nm: 'Contour' }], {
    opacity: keys([0, 0, 'even'], [4, 100]),
    ...(isWide
      ? {
          at: keys([26, [384, 664], 'out'], [42, place]),
          scale: keys(
            [30, [60, 100], 'out'],
            [38, [156, 100], 'both'],
            [42, [150, 100], 'hold'],
            [60, [150, 100]],
          ),
        }
      : { at: place, scale: keys([0, [70, 70], 'out'], [5, [106, 106], 'both'], [10, [100, 100]]) }),
  });
}
