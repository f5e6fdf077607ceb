import {
  WITHDRAWAL_PSP_REFUSED_PLAYER_MESSAGE,
  withdrawalFormProblem,
  withdrawalRefusalNotice,
  withdrawAttemptsRemainingLabel,
} from './withdrawal';
import {
  missingVerification,
  pixKeyFromCpf,
  withdrawGate,
  withdrawStatusFromReplies,
} from './withdrawStatus';

const NOW = 1_000_000;
const READY = {
  amountText: '12,50',
  pixKey: '52998224725',
  pin: '280495',
  balance: 12.5,
  isPhoneMissing: false,
  blockedUntil: null,
};

test.each([
  [{}, undefined],
  [{ amountText: '4,99' }, 'Valor inválido'],
  [{ amountText: 'abc' }, 'Valor inválido'],
  [{ amountText: '1.500' }, 'Saldo insuficiente'],
  [{ pixKey: '' }, 'CPF obrigatório'],
  [{ pin: '28049' }, 'PIN obrigatório'],
  [{ isPhoneMissing: true }, 'Telefone necessário'],
  [{ blockedUntil: NOW + 1 }, 'Saque bloqueado'],
  [{ blockedUntil: NOW }, undefined],
])('with %j a withdrawal is stopped by: %s', (change, title) => {
  expect(withdrawalFormProblem({ ...READY, ...change }, NOW)?.title).toBe(title);
});

test.each([
  [NaN, null],
  [-3, 'Nenhum saque restante nesta hora.'],
  [1, 'Resta 1 saque nesta hora.'],
  [2.7, 'Restam 2 saques nesta hora.'],
])('%p tries left read "%s"', (count, label) => {
  expect(withdrawAttemptsRemainingLabel(count)).toBe(label);
});

test('the history shows no words of the server but the known ones', () => {
  const failed = { type: 'WITHDRAWAL', status: 'FAILED' };
  const notice = (withdrawalNotice: string, change = {}) =>
    withdrawalRefusalNotice({ ...failed, withdrawalNotice, ...change });
  expect(notice(` ${WITHDRAWAL_PSP_REFUSED_PLAYER_MESSAGE} `)).toBe(WITHDRAWAL_PSP_REFUSED_PLAYER_MESSAGE);
  expect(notice('Ligue para 0800')).toBeNull();
  expect(notice(WITHDRAWAL_PSP_REFUSED_PLAYER_MESSAGE, { status: 'PENDING' })).toBeNull();
});

const approved = { kyc_document_status: 'APPROVED', has_withdraw_pin: true };

test.each([
  ['a newcomer', {}, {}, 50, { route: 'KYC' }],
  ['one without a PIN', { kyc_document_status: 'APPROVED' }, {}, 50, { route: 'WithdrawPinSetup' }],
  [
    'one whose PIN only the second reply knows',
    { kyc_document_status: 'APPROVED' },
    { hasPin: true },
    5,
    null,
  ],
  ['one with 4,99', approved, {}, 4.99, { isLeftover: true, notice: expect.anything() as unknown }],
  ['one who has withdrawn before', { first_withdrawal_done: true }, {}, 5, null],
])('%s comes as far as %j', (_, identity, pin, balance, gate) => {
  expect(withdrawGate(withdrawStatusFromReplies(identity, pin), balance, NOW)).toEqual(gate);
});

test.each([
  ['no answer yet', null, 'APPROVED', undefined],
  ['no answer yet', null, undefined, undefined],
  ['no answer yet', null, 'PENDING', 'PENDING'],
  ['an approval', { kyc_document_status: 'APPROVED' }, 'PENDING', undefined],
  ['a refusal', { kyc_document_status: 'REJECTED' }, 'PENDING', 'REJECTED'],
])('with %s, %j, a player whose account says %s has yet to prove: %s', (_, reply, known, missing) => {
  const status = reply && withdrawStatusFromReplies(reply, {});
  expect(missingVerification(status, { kyc_document_status: known })?.documents).toBe(missing);
});

test('money goes to the whole CPF of the account, or nowhere', () => {
  expect(pixKeyFromCpf('529.982.247-25', '11144477735')).toBe('52998224725');
  expect(pixKeyFromCpf('', '11144477735')).toBe('11144477735');
  expect(pixKeyFromCpf('5299822472', '11144477735')).toBe('');
});
