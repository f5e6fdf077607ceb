import { planCachedImage } from './planCachedImage';

const uri = 'https://cdn.example/a.png';
const Authorization = 'Bearer secret';

test.each([
  ['public', { version: ' 3 ' }, 'memory-disk', `public:3:${uri}`],
  ['private', { scope: 'private', ownerId: 'u1' }, 'memory', `private:u1::session:${uri}`],
  ['private without an owner', { scope: 'private' }, 'none', null],
] as const)('keeps a picture that is %s', (_, request, cachePolicy, cacheKey) => {
  expect(planCachedImage({ source: { uri }, ...request })).toMatchObject({ cachePolicy, cacheKey });
});

test('credentials make a picture private, and only their hash gets into a key', () => {
  const plan = (headers: Record<string, string>) =>
    planCachedImage({ source: { uri, headers }, ownerId: 'u1' });
  const signedIn = plan({ Authorization });
  // FNV-1a of "authorization:Bearer secret".
  expect(signedIn).toMatchObject({ cachePolicy: 'memory', cacheKey: `private:u1::b33089b7:${uri}` });
  expect(plan({ AUTHORIZATION: ` ${Authorization} ` })).toMatchObject({
    recyclingKey: `private:u1::b33089b7:${uri}`,
  });
  expect(plan({ Authorization: 'Bearer other' })).not.toMatchObject({
    recyclingKey: `private:u1::b33089b7:${uri}`,
  });
  expect(plan({ Cookie: ' ' })).toMatchObject({ cachePolicy: 'memory-disk' });
});

test.each([null, undefined, {}, { uri: '  ' }])('%p has nothing to show', (source) => {
  expect(planCachedImage({ source })).toEqual({ kind: 'empty' });
});
