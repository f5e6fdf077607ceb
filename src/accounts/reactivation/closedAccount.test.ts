import {
  accountClosedSupportMessage,
  closedAccountErrorLine,
  parseAccountClosedError,
  shouldShowEmailReactivationButton,
  smsReactivationPhone,
} from './closedAccount';

const phone = '+5511999998888';
const token = { reactivationRequestToken: 'token' };
const OFFER = 'Esta conta foi encerrada. Deseja reativá-la?';
const SUPPORT = 'Esta conta foi encerrada. Entre em contato com o suporte se precisar de ajuda.';

const read = (body: object) =>
  parseAccountClosedError({ response: { status: 403, data: { code: 'ACCOUNT_CLOSED', ...body } } });

test.each([
  ['only what is known', { reactivationMethods: ['pigeon', 'email', 3] }, ['email']],
  ['a phone alone', { phone }, ['sms']],
  ['a phone beside unknown ways', { phone, reactivationMethods: ['pigeon'] }, ['sms']],
  ['no list at all', { reactivationMethods: 'sms' }, []],
  ['a phone that is none', { phone: 55, maskedEmail: null, reactivationRequestToken: {} }, []],
])('reads %s', (_what, body, reactivationMethods) => {
  expect(read(body)).toEqual({
    reactivationMethods,
    phone: 'phone' in body && body.phone === phone ? phone : undefined,
  });
});

test.each([[new Error('ACCOUNT_CLOSED')], [{ response: { data: { code: 'BANNED' } } }], [null]])(
  'another failure tells of no closed account: %j',
  (failure) => expect(parseAccountClosedError(failure)).toBeNull(),
);

test.each([
  [
    'by SMS, also where e-mail would do',
    { reactivationMethods: ['sms', 'email'], phone, ...token },
    phone,
    false,
    OFFER,
  ],
  ['by e-mail', { reactivationMethods: ['email'], phone, ...token }, undefined, true, OFFER],
  [
    'by nothing, for want of a phone',
    { reactivationMethods: ['sms', 'email'], ...token },
    undefined,
    false,
    OFFER,
  ],
  ['by nothing, for want of a token', { reactivationMethods: ['email'] }, undefined, false, OFFER],
  ['through the support', {}, undefined, false, SUPPORT],
])('the way back leads %s', (_way, body, smsPhone, hasButton, notice) => {
  const payload = read(body)!;
  expect(smsReactivationPhone(payload)).toBe(smsPhone);
  expect(shouldShowEmailReactivationButton(payload)).toBe(hasButton);
  expect(accountClosedSupportMessage(payload)).toBe(notice);
  const panelSaysAll = hasButton || notice === SUPPORT;
  expect(closedAccountErrorLine(payload)).toBe(panelSaysAll ? '' : notice);
});
