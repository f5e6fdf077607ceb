import { measureBrowserChromeInsets, settleBrowserChromeBottom } from './browserChrome';

test.each([
  ['a keyboard', { offsetTop: 0, height: 500 }, { top: 0, bottom: 300 }],
  ['more than a page can lose', { offsetTop: 0, height: 200 }, { top: 0, bottom: 520 }],
  ['a small shift', { offsetTop: 10, height: 700 }, { top: 0, bottom: 90 }],
  ['a viewport without layout', { offsetTop: 0, height: 70 }, { top: 0, bottom: 0 }],
  ['no viewport', null, { top: 0, bottom: 0 }],
])('measures %s', (_, viewport, insets) => {
  expect(measureBrowserChromeInsets(800, viewport)).toEqual(insets);
});

test.each([
  ['closed', false, { bottom: 20, restingBottom: 20 }],
  ['open', true, { bottom: 300, restingBottom: 20 }],
  ['unknown', undefined, { bottom: 300, restingBottom: 300 }],
])('a large gap under a keyboard that is %s', (_, keyboardOpen, settled) => {
  expect(settleBrowserChromeBottom({ measuredBottom: 300, restingBottom: 20, keyboardOpen })).toEqual(
    settled,
  );
});
