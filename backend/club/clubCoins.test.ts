import { systemClock } from '../clock';
import { ClubCoins } from './clubCoins';

test('coins move once for each key, and nobody spends more than there is', () => {
  const coins = new ClubCoins(systemClock);
  coins.book('ana', 100, 'achievement', 'first_win');
  coins.book('ana', 100, 'achievement', 'first_win');
  coins.book('ana', -60, 'purchase', 'avatar');
  expect(() => coins.book('ana', -60, 'purchase', 'badge')).toThrow(RangeError);
  coins.book('ana', -60, 'purchase', 'avatar');
  expect(coins.balance('ana')).toBe(40);
});
