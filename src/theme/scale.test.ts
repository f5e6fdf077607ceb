/**
 * Checks the sizes that the theme modules compute from the window while they load. Each case fakes
 * a window through `startIn`, which loads the modules afresh and returns their exports as one
 * object. The expected values were rounded to whole pixels.
 */
type Scale = typeof import('./scale');
type Layout = typeof import('./layout');
type Tokens = typeof import('./tokens');

/** The modules read the window once, so each case loads them anew. */
function startIn(width: number, height: number) {
  // The registry must be emptied first and the spy set before the modules are required; otherwise
  // they would keep the sizes of the previous case.
  jest.resetModules();
  const { Dimensions } = require('react-native') as typeof import('react-native');
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 2, fontScale: 1 });
  return {
    ...(require('./scale') as Scale),
    ...(require('./layout') as Layout),
    ...(require('./tokens') as Tokens),
  };
}

// The lists are in the order of Object.values, so a key added or moved in the tokens shifts them.
test.each([
  [320, [10, 12, 14, 16, 19, 22, 30, 37], [4, 8, 11, 15, 22, 30, 45]],
  [360, [11, 13, 15, 17, 20, 24, 32, 39], [4, 8, 12, 16, 24, 32, 47]],
  [412, [11, 13, 15, 18, 21, 25, 33, 42], [4, 8, 12, 17, 25, 33, 50]],
  [768, [16, 19, 22, 25, 29, 35, 47, 59], [6, 12, 18, 24, 35, 47, 71]],
])('sizes on a window %i wide', (width, sizes, steps) => {
  const { fonts, spacing } = startIn(width, 1000);
  expect(Object.values(fonts.sizes)).toEqual(sizes);
  expect(Object.values(spacing)).toEqual(steps);
});

test('a start in landscape counts like one upright', () => {
  // The short side is 360: 10 * 360 / 375 = 9.6 rounds to 10, and 360 / 375 = 0.96 is raised to
  // the lower bound of 1.
  const { scale, tileScale } = startIn(800, 360);
  expect([scale(10), tileScale]).toEqual([10, 1]);
});

test('tablets begin at a short side of 768', () => {
  const phone = startIn(767, 1100);
  expect(phone.dialogMaxW(860, 440)).toBe(440);
  const tablet = startIn(768, 1100);
  expect(tablet.dialogMaxW(860, 440)).toBe(680);
});
