/*
 * Checks the sizes of stage, text box and score with numbers worked out by hand, limits included.
 */
import { stageSide, v1TextBox, v2ScoreFontSize } from './batidaStageBoxes';

// 344 / 1.3 is rounded down to 264. A room of 28 is raised to 96, but no room at all stays 0.
test.each([
  [1000, 800, 1, 500],
  [360, 640, 1, 344],
  [360, 640, 1.3, 264],
  [100, 100, 1, 96],
  [10, 10, 1, 0],
])('in a window of %d × %d at font scale %d the stage is %d wide', (width, height, fontScale, side) => {
  expect(stageSide(width, height, fontScale)).toBe(side);
});

test('texts grow with the font scale as far as there is room', () => {
  expect(v2ScoreFontSize(186, 768, '+2 PONTOS')).toBe(23.1);
  expect(v2ScoreFontSize(264, 768, '+2', 1.3)).toBe(45.92);
  expect(v2ScoreFontSize(1, 96, 'A very long text')).toBe(1);
  expect(v1TextBox(768, 1, 10).height).toBe(105);
  expect(v1TextBox(768, 1.3, 19).height).toBeCloseTo(105 + 0.07 * 768);
});
