import { shopCardMetrics } from './shopGrid';

test.each([
  [290, { columns: 2, width: 124, artSize: 62, paddingVertical: 10, paddingHorizontal: 8 }],
  [320, { columns: 3, artSize: 45, paddingVertical: 8, paddingHorizontal: 6 }],
  [412, { columns: 3, width: 120, artSize: 60, paddingVertical: 10, paddingHorizontal: 8 }],
  [680, { columns: 3, artSize: 68 }],
])('the cards of a page %i wide', (pageWidth, metrics) => {
  expect(shopCardMetrics(pageWidth)).toMatchObject(metrics);
});
