import { keyForContent } from './idempotencyKeys';

test('the same content keeps its key, another one gets its own', () => {
  const first = keyForContent(null, 'mesa');
  expect(keyForContent(first, 'mesa')).toBe(first);
  expect(keyForContent(first, 'praça').key).not.toBe(first.key);
});
