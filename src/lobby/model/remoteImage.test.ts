import { computeAdaptiveBannerLayout, secureRemoteUri } from './remoteImage';

test.each([
  [' https://cdn.example/festa.png ', 'https://cdn.example/festa.png'],
  ['http://cdn.example/a b.png', 'https://cdn.example/a%20b.png'],
  ['/festa.png', null],
  ['javascript:alert(1)', null],
  ['data:image/png;base64,AAAA', null],
  ['https://', null],
  ['  ', null],
  [{ uri: 'https://cdn.example/festa.png' }, null],
])('of the address %p the app loads %p', (value, uri) => {
  expect(secureRemoteUri(value)).toBe(uri);
});

test.each([
  ['a wide banner', 800, 16 / 9, 312, 280, 157.5],
  ['a high one, which makes the card narrow', 800, 0.5, 260, 228, 456],
  ['one on a low window', 380, 16 / 9, 312, 280, 120],
])('%s fits its card', (_, windowHeight, aspectRatio, cardWidth, bannerWidth, bannerHeight) => {
  const layout = computeAdaptiveBannerLayout({
    windowWidth: 360,
    windowHeight,
    aspectRatio,
    overlayPadding: 24,
    contentPadding: 16,
    maxCardWidth: 420,
    maxCardHeight: Math.min(720, windowHeight * 0.82),
    reservedFooter: 200,
  });
  expect(layout).toEqual({ cardWidth, bannerWidth, bannerHeight });
});
