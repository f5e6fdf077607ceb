import { handStripOverflows } from './handStrip';

test('a strip overflows by more than a rounding, once both sizes are known', () => {
  expect(handStripOverflows(301, 300)).toBe(false);
  expect(handStripOverflows(301.5, 300)).toBe(true);
  expect(handStripOverflows(301, 0)).toBe(false);
});
