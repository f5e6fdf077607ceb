import { pickBestBoardScale } from './pickBestBoardScale';

const sizes: Record<number, [width: number, height: number]> = {
  4: [234, 383],
  5: [288, 351],
  6: [320, 211],
  7: [352, 211],
};

test.each([
  ['the largest scale wins', 305, 225, true, { hPerRow: 6, boardScale: 305 / 320 }],
  ['an upright felt takes the fewest that fit', 400, 360, true, { hPerRow: 5, boardScale: 1 }],
  ['a wide felt takes the most that fit', 330, 360, false, { hPerRow: 6, boardScale: 1 }],
  ['equal scales, upright', 400, 105.5, true, { hPerRow: 6, boardScale: 0.5 }],
  ['equal scales, wide', 400, 105.5, false, { hPerRow: 7, boardScale: 0.5 }],
])('%s', (_name, availW, availH, preferVerticalSerpentine, choice) => {
  const measureAtScale1 = (hPerRow: number) => ({ width: sizes[hPerRow][0], height: sizes[hPerRow][1] });
  expect(
    pickBestBoardScale({
      hPerRowCandidates: [4, 5, 6, 7],
      measureAtScale1,
      availW,
      availH,
      preferVerticalSerpentine,
    }),
  ).toEqual(choice);
});
