import type { GamePlayer, WinAnimationRef } from '../rules/types';

jest.mock('../../services/api', () => ({
  api: { get: jest.fn() },
  apiPathSegment:
    jest.requireActual<typeof import('../../services/api')>('../../services/api').apiPathSegment,
}));

const document = { fr: 30, ip: 0, op: 60, w: 768, h: 768, layers: [{ ty: 4 }] };

let cache: typeof import('./winAnimationCache');
let get: jest.Mock;

beforeEach(() => {
  jest.resetModules();
  cache = require('./winAnimationCache');
  get = require('../../services/api').api.get;
  get.mockResolvedValue({ data: document, headers: {} });
});

const version = (versionId: string, parts: Partial<WinAnimationRef> = {}): WinAnimationRef => ({
  cosmeticId: 'sun',
  versionId,
  sha256: `digest of ${versionId}`,
  animationProfile: 'BATIDA_V2',
  durationMs: 2000,
  posterFrame: 0,
  format: 'lottie',
  ...parts,
});

async function prefetch(...refs: WinAnimationRef[]): Promise<void> {
  cache.prefetchEquippedWinAnimations(refs.map((winAnimation) => ({ winAnimation }) as GamePlayer));
  await new Promise(setImmediate);
}

const paths = () => get.mock.calls.map(([path]) => path);

test('each animation is fetched once, and once for all versions with the same bytes', async () => {
  const first = version('1');
  const twin = version('2', { sha256: first.sha256 });
  void prefetch(first, first);
  await prefetch(first);
  await prefetch(first, twin);
  expect(paths()).toEqual(['/cosmetics/assets/1/lottie']);
  expect(cache.hasReadyWinAnimation(twin)).toBe(true);
  expect(cache.hasReadyWinAnimation({ ...first, sha256: 'other bytes' })).toBe(false);
});

test('the ninth version drops the one that came first, however often it was used', async () => {
  const refs = Array.from({ length: 9 }, (_, index) => version(`${index}`));
  refs[1] = version('1', { sha256: refs[0].sha256 });
  for (const ref of refs.slice(0, 8)) await prefetch(ref, refs[0]);
  await prefetch(refs[8]);
  expect(refs.map(cache.hasReadyWinAnimation)).toEqual([false, ...Array<boolean>(8).fill(true)]);
});

test.each<[string, () => Promise<unknown>, number]>([
  ['fails', async () => Promise.reject(new Error('Offline')), 2],
  ['is a text', async () => ({ data: '<html>' }), 2],
  ['must not be played', async () => ({ data: { ...document, op: 1e9 } }), 1],
])('a document that %s', async (_, answer, requests) => {
  get.mockImplementation(answer);
  await prefetch(version('1'));
  await prefetch(version('1'));
  expect(get).toHaveBeenCalledTimes(requests);
  expect(cache.hasReadyWinAnimation(version('1'))).toBe(false);
});

test('an id that would lead elsewhere is not asked for', async () => {
  await prefetch(version('..'), version('a/../../me'));
  expect(paths()).toEqual(['/cosmetics/assets/a%2F..%2F..%2Fme/lottie']);
});

test('a round that was shown without its animation stays without it, the next one has it', async () => {
  expect(cache.takePresentationAsset('round 1', version('1'))).toBeNull();
  await prefetch(version('1'));
  expect(cache.takePresentationAsset('round 1', version('1'))).toBeNull();
  expect(cache.takePresentationAsset('round 2', version('1'))).toEqual({ document, poster: null });
});

test.each<[string, () => Promise<unknown>, string | null]>([
  [
    'comes',
    async () => ({
      data: Uint8Array.of(1, 2, 250).buffer,
      headers: { 'content-type': 'image/webp; charset=binary' },
    }),
    'data:image/webp;base64,AQL6',
  ],
  ['fails', async () => Promise.reject(new Error('Missing')), null],
])('a poster that %s is asked for once', async (_, answer, poster) => {
  const ref = version('1', { animationProfile: 'BATIDA_V1' });
  get.mockResolvedValueOnce({ data: document }).mockImplementationOnce(answer);
  await prefetch(ref);
  await prefetch(ref);
  expect(paths()).toEqual(['/cosmetics/assets/1/lottie', '/cosmetics/assets/1/poster']);
  expect(cache.takePresentationAsset('round 1', ref)).toEqual({ document, poster });
});
