/*
 * Checks that the walkover notice appears for a winner with a bonus or rollover left, whether the
 * wallet gives it as text or number.
 */
import { shouldShowWoRolloverDisclaimer } from './woRollover';

const result = { status: 'ABANDONED', matchRolloverContributionApplies: false };

test('tells a winner by walkover whose bonus is still locked', () => {
  expect(shouldShowWoRolloverDisclaimer(result, true, { rollover_remaining: '12.5' })).toBe(true);
  expect(shouldShowWoRolloverDisclaimer(result, true, { bonus_balance: 1 })).toBe(true);
});

// Each row breaks one condition of the case that passes. In the third the contribution flag is
// undefined, which must not be taken for false.
test.each([
  ['a loss', result, false, { bonus_balance: 1 }],
  ['a match played out', { ...result, status: 'FINISHED' }, true, { bonus_balance: 1 }],
  ['a match that may count', { status: 'ABANDONED' }, true, { bonus_balance: 1 }],
  ['a player without bonus', result, true, { bonus_balance: '0', rollover_remaining: 0 }],
  ['an unknown wallet', result, true, undefined],
])('says nothing after %s', (_, played, won, wallet) => {
  expect(shouldShowWoRolloverDisclaimer(played, won, wallet)).toBe(false);
});
