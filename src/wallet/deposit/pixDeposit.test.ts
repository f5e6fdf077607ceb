import {
  depositRefusal,
  endedDepositNotice,
  NEW_CHARGE,
  pixQrPhase,
  readPixDepositStatus,
  type PixPhase,
  type PixState,
} from './pixDeposit';

const NOW = 1_000_000;

test.each<[string, { expiresAt?: number; pixExpired?: true }, PixPhase]>([
  ['PENDING', { expiresAt: NOW + 1 }, 'awaiting'],
  // The bank may still be confirming a payment.
  ['PENDING', { expiresAt: NOW }, 'verifying'],
  ['PENDING', {}, 'awaiting'],
  ['WHATEVER', {}, 'awaiting'],
  ['COMPLETED', { expiresAt: NOW - 1 }, 'confirmed'],
  ['REFUND_PENDING', {}, 'returned'],
  ['REFUNDED', {}, 'returned'],
  ['FAILED', {}, 'failed'],
  ['CANCELLED', { pixExpired: true }, 'expired'],
  ['CANCELLED', {}, 'cancelled'],
])('a charge that is %s with %j stands at "%s"', (status, { expiresAt = null, ...known }, phase) => {
  const state = readPixDepositStatus({ status, ...known });
  expect(pixQrPhase({ state, expiresAt }, NOW)).toBe(phase);
});

test('the bonus line says what came, or why nothing did', () => {
  const lineOf = (reply: object) => readPixDepositStatus(reply).couponLine;
  expect(lineOf({ couponBonusStatus: 'granted', couponBonusAmount: 10 })).toBe(
    'Bônus de R$\u00a010,00 creditado na sua carteira.',
  );
  expect(lineOf({ couponBonusStatus: 'granted' })).toBe('');
  expect(lineOf({ couponBonusStatus: 'skipped', couponBonusMessage: 'Ainda não.' })).toBe('Ainda não.');
});

test('money on its way back is told once there are words for it, a failure always', () => {
  const noticeOf = (status: PixState, refundText = '') =>
    endedDepositNotice({ ...NEW_CHARGE, status, refundText })?.message;
  expect(noticeOf('REFUND_PENDING')).toBeUndefined();
  expect(noticeOf('REFUNDED', 'Volta já.')).toBe('Volta já.');
  expect(noticeOf('FAILED')).toBe('O pagamento PIX não foi confirmado.');
  expect(noticeOf('CANCELLED')).toBeUndefined();
});

test.each([
  [undefined, 'Verifique sua identidade e seu CPF.', 'identity'],
  ['CPF_REQUIRED', '', 'cpf'],
  ['PHONE_REQUIRED', 'Falta o telefone.', 'phone'],
  ['DEPOSIT_LIMIT_REACHED', 'Limite de hoje.', null],
])('the refusal %s "%s" is about: %s', (code, text, missing) => {
  expect(depositRefusal(code, text)).toBe(missing);
});
