import { resolveWithdrawIdempotencyKey } from './idempotencyKeys';

test('the same withdrawal keeps its key, another one gets its own', () => {
  const first = resolveWithdrawIdempotencyKey(null, 50, 'ABC');
  expect(resolveWithdrawIdempotencyKey(first, '50.001', ' abc ')).toBe(first);
  expect(resolveWithdrawIdempotencyKey(first, 60, 'ABC').key).not.toBe(first.key);
  expect(resolveWithdrawIdempotencyKey(first, 50, 'ABD').key).not.toBe(first.key);
});
