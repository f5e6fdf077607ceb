import { readVipSummary } from './vipStatus';
import {
  formatVipDate,
  formatVipDateTime,
  formatVipMoney,
  formatVipUntil,
  vipBuyLabel,
  vipCardCopy,
  vipIdempotencyKey,
} from './vipTexts';

test.each([
  ['2027-05-05T12:00:00Z', '05/05', '05/05, 09:00', '5 mai, 09h'],
  ['2027-05-05T12:30:00Z', '05/05', '05/05, 09:30', '5 mai, 09h30'],
  // The day before, in Brazil.
  ['2027-05-06T01:30:00Z', '05/05', '05/05, 22:30', '5 mai, 22h30'],
  ['2027-01-01T03:00:00Z', '01/01', '01/01, 00:00', '1 jan, 00h'],
  ['', '—', '—', '—'],
  ['amanhã', '—', '—', '—'],
])('%s is told by the clocks of Brasília', (instant, date, dateAndTime, until) => {
  expect([formatVipDate(instant), formatVipDateTime(instant), formatVipUntil(instant)]).toEqual([
    date,
    dateAndTime,
    until,
  ]);
});

test.each([
  [990, 'R$\u00a09,90'],
  [123456, 'R$\u00a01.234,56'],
  [null, 'R$\u00a00,00'],
  [undefined as never, '—'],
])('%p cents are %s', (cents, text) => expect(formatVipMoney(cents)).toBe(text));

const OPEN = { open: true, priceCents: 1490, durationDays: 30 };
const LATER = { startsAt: '2027-02-01T12:00:00Z' };
const END = '2027-03-01T12:00:00Z';

test.each<[object, string, string, string | null, string]>([
  [{ state: 'closed' }, 'Pedravox VIP', 'Benefícios do Pedravox VIP.', null, 'Conhecer VIP'],
  [
    { state: 'available', offer: OPEN },
    'Pedravox VIP',
    'Assinatura por Pix, sem renovação automática.',
    'R$\u00a014,90 por 30 dias',
    'Conhecer VIP',
  ],
  [{ state: 'new' }, 'Pedravox VIP', 'Assinatura por Pix, sem renovação automática.', null, 'Conhecer VIP'],
  [{ state: 'active', activeUntil: END }, 'VIP ativo até 01/03', 'Assinatura ativa.', null, 'Meu VIP'],
  [{ state: 'pending' }, 'Pagamento pendente', 'Pix aguardando pagamento', null, 'Ver Pix'],
  [
    { state: 'pending', pendingOrder: { amountCents: 1490, expiresAt: END } },
    'Pagamento pendente',
    'Pix de R$\u00a014,90 aguardando pagamento',
    'Vence às 01/03, 09:00',
    'Ver Pix',
  ],
  [{ state: 'expired', offer: OPEN }, 'Seu VIP terminou', 'R$\u00a014,90 por 30 dias', null, 'Renovar VIP'],
  [
    { state: 'expired', offer: { open: true } },
    'Seu VIP terminou',
    'Renove para voltar ao VIP',
    null,
    'Renovar VIP',
  ],
  [{ state: 'expired' }, 'Seu VIP terminou', 'Renovação indisponível no momento', null, 'Meu VIP'],
  [
    { state: 'expired', offer: OPEN, nextPeriod: LATER },
    'Seu VIP terminou',
    'Volta em 01/02',
    null,
    'Renovar VIP',
  ],
])('the card of %j', (sent, title, line, detail, action) => {
  expect(vipCardCopy(readVipSummary(sent))).toEqual({ title, line, detail, action });
});

test('whoever has been a member renews', () => {
  const label = (sent: object) => vipBuyLabel(readVipSummary(sent));
  expect([label({ state: 'expired' }), label({ active: true }), label({ state: 'available' })]).toEqual([
    'Renovar por Pix',
    'Renovar por Pix',
    'Assinar por Pix',
  ]);
});

test('an order is known by when it was made, and by chance', () => {
  jest.spyOn(Date, 'now').mockReturnValue(1_700_000_000_000);
  expect(vipIdempotencyKey()).toMatch(/^vip-loyw3v28-[0-9a-z]{1,10}$/);
  jest.restoreAllMocks();
});
