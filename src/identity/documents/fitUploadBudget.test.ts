import { fitUploadBudget } from './fitUploadBudget';
import type { KycPreparedPhoto } from './kycPhoto';

const BUDGET = 9_437_184;
const TOO_BIG = { ok: false, message: 'As fotos ainda ficaram grandes demais. Escolha outra foto.' };

const photo = (uri: string, bytes: number, edge = 2600): KycPreparedPhoto => ({
  uri,
  bytes,
  edge,
  width: edge,
  height: edge,
  mime: 'image/jpeg',
  filename: `${uri}.jpg`,
  previewable: true,
});

/** Each step takes a fixed share of the bytes, and is noted. */
function shrinker(share: number) {
  const steps: string[] = [];
  const shrink = async (given: KycPreparedPhoto, edge: number) => {
    steps.push(`${given.uri} ${edge}`);
    return { ...given, bytes: Math.round(given.bytes * share) };
  };
  return { steps, shrink };
}

test('the largest photo gives way first, of equal ones the last, until all fit', async () => {
  const given = [photo('front', 3e6), photo('back', 3e6), photo('cpf', 3e6), photo('selfie', 3e6)];
  const { steps, shrink } = shrinker(0.75);
  const fitted = await fitUploadBudget(given, shrink);
  expect(steps).toEqual(['selfie 2400', 'cpf 2400', 'back 2400', 'front 2400']);
  expect(fitted).toMatchObject({
    ok: true,
    photos: given.map(({ uri }) => ({ uri, bytes: 2.25e6, edge: 2400 })),
  });
  expect(given[0].bytes).toBe(3e6);
});

test.each([
  ['all fit already', [photo('a', BUDGET)], 0.5, { ok: true }, 0],
  ['no photo may get smaller', [photo('a', BUDGET + 1, 2000)], 0.5, TOO_BIG, 0],
  ['shrinking makes it no smaller', [photo('a', BUDGET + 1)], 1, TOO_BIG, 1],
  ['nobody knows how large the photos are', [0, 0, 0, 0].map((bytes) => photo('a', bytes)), 0.5, TOO_BIG, 1],
  ['the eighth step is enough', [photo('a', BUDGET * 1.08, 4000)], 0.99, { ok: true }, 8],
  ['eight steps are not', [photo('a', BUDGET * 1.09, 4000)], 0.99, TOO_BIG, 8],
])('%s', async (_, given, share, outcome, count) => {
  const { steps, shrink } = shrinker(share);
  expect(await fitUploadBudget(given, shrink)).toMatchObject(outcome);
  expect(steps).toHaveLength(count);
});

test('a photo that cannot be written anew is to be replaced', async () => {
  expect(await fitUploadBudget([photo('a', BUDGET + 1)], async () => null)).toEqual({
    ok: false,
    message: 'Não foi possível reduzir a foto. Escolha outra imagem.',
  });
});
