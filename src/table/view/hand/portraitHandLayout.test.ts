import { layoutPortraitHand } from './portraitHandLayout';

test.each([
  // hand width, screen width, tiles; short, long, gap, tiles in a row
  [256, 360, 7, 29, 52, 8, 7],
  [256, 360, 8, 29, 52, 14, 4],
  [256, 360, 15, 29, 52, 14, 5],
  [289, 393, 7, 31, 55, 10, 7],
  [289, 393, 8, 29, 52, 8, 8],
  [289, 393, 9, 31, 55, 14, 5],
  [289, 393, 17, 31, 55, 14, 6],
  [100, 360, 7, 28, 50, 8, 3],
  [414, 820, 6, 53, 94, 14, 6],
  [414, 820, 9, 53, 94, 14, 5],
  // Not even one tile fits.
  [20, 360, 7, 28, 50, 8, 1],
])(
  'a hand of %i px on a screen of %i px: %i tiles',
  (width, screen, count, short, long, gap, tilesPerRow) => {
    expect(layoutPortraitHand(width, count, screen)).toEqual({ short, long, gap, tilesPerRow });
  },
);

test('an empty hand has the size of its next tile', () => {
  expect(layoutPortraitHand(256, 0, 360)).toMatchObject({ short: 29, long: 52 });
});
