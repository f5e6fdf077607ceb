import { readWinAnimationRef } from './winAnimationRef';

const ref = {
  cosmeticId: 'sun',
  versionId: 'sun-1',
  sha256: 'abc',
  animationProfile: 'BATIDA_V2',
  durationMs: 2500,
  posterFrame: 40,
  format: 'lottie',
};

test('numbers may come as text, and what is unknown stays behind', () => {
  expect(readWinAnimationRef({ ...ref, durationMs: '2500', price: 5 })).toEqual(ref);
});

test.each([
  { format: 'gif' },
  { animationProfile: 'BATIDA_V3' },
  { versionId: 7 },
  { sha256: '' },
  { durationMs: 0 },
  { durationMs: Infinity },
  { posterFrame: -1 },
  { posterFrame: 'last' },
])('with %o there is no animation', (change) => {
  expect(readWinAnimationRef({ ...ref, ...change })).toBeNull();
});
