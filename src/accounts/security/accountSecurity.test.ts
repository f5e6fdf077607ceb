import { accountSecurityFlags, formatMaskedPhone, readClosureStatus } from './accountSecurity';

test.each([
  ['+55 (11) 98765-4321', '(11) 9*****-4321'],
  ['11987654321', '(11) 9*****-4321'],
  ['+55 11 3456-7890', '(11) ****-7890'],
  ['1134567890', '(11) ****-7890'],
  ['98765-4321', '98765-4321'],
  // Area code 55 without the country code looks like a number that is too short.
  ['55987654321', '55987654321'],
  ['', 'Não informado'],
  [undefined, 'Não informado'],
])('%s is shown as %s', (phone, shown) => {
  expect(formatMaskedPhone(phone)).toBe(shown);
});

const STATUS = { realBalance: 0, bonusBalance: 0, blockers: [], canClose: false };

test('the closure status knows the PIN better than the player record, when it says anything of it', () => {
  const user = { id: 'ana', has_withdraw_pin: true };
  expect(accountSecurityFlags(user, null).hasPin).toBe(true);
  expect(accountSecurityFlags(user, STATUS).hasPin).toBe(true);
  expect(accountSecurityFlags(user, { ...STATUS, hasWithdrawPin: false }).hasPin).toBe(false);
});

test.each([
  [{ phone: '+5511987654321', phone_verified: true }, false, false],
  [{ phone: '+5511987654321', phone_verified: false }, true, true],
  [{ phone: '', phone_verified: true }, true, true],
  [{ has_withdraw_pin: true }, true, false],
])('%j: phone missing %s, registered anew %s', (fields, isPhoneMissing, isRegisteringPhone) => {
  const flags = accountSecurityFlags({ id: 'ana', ...fields }, null);
  expect(flags).toMatchObject({ isPhoneMissing, isRegisteringPhone });
});

test('a status without balances is none, and what else cannot be shown is left out', () => {
  expect(readClosureStatus(null)).toBeNull();
  expect(readClosureStatus({ ...STATUS, realBalance: null })).toBeNull();
  const blocker = { code: 'GAME', message: 'Termine a partida.' };
  const reply = { ...STATUS, blockers: [blocker, null, { code: 'X' }], closureAuthorizedUntil: 'amanhã' };
  expect(readClosureStatus(reply)).toEqual({ ...STATUS, blockers: [blocker] });
});
