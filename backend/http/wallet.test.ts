import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer, signIn, type SignedInPlayer } from '../testing/signedInPlayer';

const clock = manualClock();
const CPF = '52998224725';
const PIN = '280495';
const VERIFIED = { phoneVerified: true, cpfVerified: true, kycStatus: 'APPROVED', cpf: CPF } as const;

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(() => backend.close());

async function openWallet(given: Parameters<typeof signedInPlayer>[1] = {}) {
  const player = await signedInPlayer(backend, { ...VERIFIED, withdrawPin: PIN, ...given });
  const ask = (path: string, call: Parameters<typeof callApi>[2] = {}) =>
    callApi(backend, path, { token: player.accessToken, ...call });
  return {
    ...player,
    ask,
    deposit: (amount: number) => ask('/wallet/deposit', { body: { amount } }),
    withdraw: (amount: number, key: string, change: object = {}) =>
      ask('/wallet/withdraw', {
        body: { amount, pixKey: CPF, pin: PIN, ...change },
        headers: { 'idempotency-key': key },
      }),
    balance: async () => {
      const { wallet } = (await ask('/auth/me')).body as { wallet: { real_balance: number } };
      return wallet.real_balance;
    },
    history: async () => (await ask('/wallet')).body.transactions as Record<string, unknown>[],
  };
}

test('money comes in once it is paid, is played for, and goes out: the history tells each step', async () => {
  const ana = await openWallet();
  const { body: charge } = await ana.deposit(30);
  const status = async () => (await ana.ask(`/wallet/transaction/${String(charge.transactionId)}`)).body;
  // Whoever has closed the dialog, or has another device, finds the code again.
  expect(await status()).toMatchObject({ status: 'PENDING', amount: 30, qrCode: charge.qrCode });
  expect(await ana.balance()).toBe(0);
  backend.service.deposits.pay(ana.id);
  backend.service.deposits.pay(ana.id);
  const paid = await status();
  expect(paid).toMatchObject({ status: 'COMPLETED', amount: 30 });
  expect(paid).not.toHaveProperty('qrCode');

  clock.advance(1000);
  const rival = await signedInPlayer(backend, { realCents: 1000 });
  const match = backend.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    betAmount: 10,
    players: [ana.id, rival.id],
  });
  [ana, rival].forEach(({ id }) => match.enter(id));
  clock.advance(1000);
  match.leave(rival.id);
  expect(await ana.balance()).toBe(38);

  clock.advance(1000);
  expect((await ana.withdraw(38, 'all')).body).toEqual({
    withdrawalsRemaining: settings.withdrawals.perHour - 1,
  });
  // Its reply was lost.
  expect((await ana.withdraw(38, 'all')).status).toBe(200);
  expect((await ana.withdraw(5, 'all')).status).toBe(409);
  expect(await ana.balance()).toBe(0);
  expect(await ana.history()).toMatchObject([
    { type: 'WITHDRAWAL', status: 'PROCESSING', amount: -38 },
    { type: 'WIN', amount: 18, prizeDestination: 'real' },
    { type: 'BET', amount: -10 },
    { type: 'DEPOSIT', status: 'COMPLETED', amount: 30 },
  ]);
  clock.advance(settings.withdrawals.processingMs);
  expect(await ana.history()).toMatchObject([{ status: 'COMPLETED' }, {}, {}, {}]);
});

test('only one charge is open, and what is not paid in time or by its player brings nothing', async () => {
  const ana = await openWallet();
  await ana.deposit(20);
  await ana.deposit(25);
  clock.advance(settings.deposits.chargeLifeMs);
  backend.service.deposits.pay(ana.id);
  const { body } = await ana.deposit(50);
  backend.service.deposits.pay(ana.id, 'thirdParty');
  const status = async () => (await ana.ask(`/wallet/transaction/${String(body.transactionId)}`)).body;
  expect(await status()).toMatchObject({
    status: 'REFUND_PENDING',
    thirdPartyRefundUserMessage: expect.stringContaining('outra pessoa') as string,
  });
  clock.advance(settings.deposits.refundMs);
  expect(await status()).toMatchObject({ status: 'REFUNDED' });
  expect(await ana.balance()).toBe(0);
  expect(await ana.history()).toMatchObject([
    { status: 'REFUNDED', amount: 50 },
    { status: 'CANCELLED', amount: 25, pixExpired: true },
    { status: 'CANCELLED', amount: 20 },
  ]);
});

test('a coupon gives a bonus that cannot be withdrawn, and no second one before it is released', async () => {
  const ana = await openWallet();
  const results = [];
  for (let time = 0; time < 2; time += 1) {
    const { body } = await ana.deposit(20);
    backend.service.deposits.pay(ana.id, 'withCoupon');
    results.push((await ana.ask(`/wallet/transaction/${String(body.transactionId)}`)).body);
  }
  expect(results).toMatchObject([
    { couponBonusStatus: 'granted', couponBonusAmount: settings.couponBonusCents / 100 },
    { couponBonusStatus: 'skipped', couponBonusMessage: expect.any(String) as string },
  ]);
  expect((await ana.withdraw(41, 'too much')).body).toMatchObject({ code: 'INSUFFICIENT_BALANCE' });
});

test.each([
  ['without a check of the documents', { kycStatus: 'NONE' }, 'KYC_REQUIRED'],
  ['without a CPF', { cpfVerified: false }, 'CPF_REQUIRED'],
  ['without a phone', { phoneVerified: false }, 'PHONE_REQUIRED'],
  ['after excluding oneself', { selfExcludedUntil: Infinity }, 'SELF_EXCLUDED'],
] as const)('no deposit %s', async (_, given, code) => {
  const { deposit } = await openWallet(given);
  expect((await deposit(20)).body).toMatchObject({ code });
});

test('a lower limit holds at once, for a charge that is open too; a higher one waits for a day', async () => {
  const ana = await openWallet();
  const limit = async (field: string, reais: number | null) =>
    (await ana.ask('/wallet/deposit-daily-limit', { method: 'PATCH', body: { [field]: reais } })).body;
  await ana.deposit(60);
  expect(await limit('dailyLimitBRL', 50)).toMatchObject({
    personalDailyLimitBRL: 50,
    personalLimitEffectiveAt: null,
  });
  backend.service.deposits.pay(ana.id);
  expect(await ana.balance()).toBe(0);

  await ana.deposit(30);
  backend.service.deposits.pay(ana.id);
  expect((await ana.deposit(21)).body).toMatchObject({ code: 'DEPOSIT_LIMIT_REACHED' });
  const effectiveAt = new Date(clock.now() + settings.limitRaiseMs).toISOString();
  expect(await limit('dailyLimitBRL', 100)).toMatchObject({
    personalDailyLimitBRL: 50,
    pendingPersonalDailyLimitBRL: 100,
    personalLimitEffectiveAt: effectiveAt,
  });
  expect((await ana.deposit(21)).status).toBe(409);
  expect(await limit('monthlyLimitBRL', 45)).toMatchObject({ remainingThisMonthBRL: 15 });
  clock.advance(settings.limitRaiseMs);
  const next = { ...ana, ...(await signIn(backend, ana.email)) };
  const again = (amount: number) =>
    callApi(backend, '/wallet/deposit', { token: next.accessToken, body: { amount } });
  expect([(await again(20)).status, (await again(100)).status]).toEqual([409, 409]);
});

test.each([
  [49.99, 'Você chegou ao seu limite de depósito hoje.'],
  [50, 'Você ainda pode depositar R$\u00a020,00 hoje.'],
])('of a limit of %d, with 30 paid in, is said what can be paid in', async (dailyLimitBRL, words) => {
  const ana = await openWallet();
  await ana.deposit(30);
  backend.service.deposits.pay(ana.id);
  const { body } = await ana.ask('/wallet/deposit-daily-limit', { method: 'PATCH', body: { dailyLimitBRL } });
  expect(body.dailyLimitMessage).toBe(words);
});

test.each([
  ['to somebody else', { pixKey: '11144477735' }, 'PIX_KEY_INVALID'],
  ['with a wrong PIN', { pin: '111112' }, 'PIN_WRONG'],
  ['of too little', { amount: 4.99 }, 'AMOUNT_INVALID'],
])('no withdrawal %s, and nothing leaves', async (_, change, code) => {
  const ana = await openWallet({ realCents: 2000 });
  expect((await ana.withdraw(10, 'key', change)).body).toMatchObject({ code, withdrawalsRemaining: 3 });
  expect(await ana.balance()).toBe(20);
});

test('two requests at the same moment pay once, and the hour has an end', async () => {
  const ana = await openWallet({ realCents: 10_000 });
  await Promise.all([1, 2, 3].map(() => ana.withdraw(10, 'twin')));
  expect(await ana.balance()).toBe(90);
  for (const key of ['second', 'third']) await ana.withdraw(10, key);
  expect((await ana.withdraw(10, 'fourth')).body).toMatchObject({
    code: 'WITHDRAWAL_RATE_LIMIT',
    withdrawalsRemaining: 0,
  });
});

test('of two first PINs that come at once, one is taken', async () => {
  const ana = await openWallet({ withdrawPin: undefined });
  const setPin = (pin: string) => ana.ask('/wallet/pin/set', { body: { pin, confirmPin: pin } });
  const replies = await Promise.all([setPin(PIN), setPin('371905')]);
  expect(replies.map(({ status }) => status).sort()).toEqual([200, 409]);
});

test('nobody pays into an account that is banned', async () => {
  const ana = await openWallet();
  await ana.deposit(20);
  backend.service.accounts.change(ana.id, { status: 'BANNED' });
  backend.service.deposits.pay(ana.id);
  backend.service.accounts.change(ana.id, { status: 'ACTIVE' });
  const { accessToken: token } = await signIn(backend, ana.email);
  expect((await callApi(backend, '/auth/me', { token })).body).toMatchObject({ wallet: { real_balance: 0 } });
});

test('nobody sees or touches the money of others, nor learns or replaces a PIN', async () => {
  const ana = await openWallet({ realCents: 5000 });
  const eve: SignedInPlayer = await signedInPlayer(backend, { cpf: '11144477735' });
  const { body } = await ana.deposit(20);
  const spy = await callApi(backend, `/wallet/transaction/${String(body.transactionId)}`, {
    token: eve.accessToken,
  });
  expect(spy.status).toBe(404);
  const setPin = (pin: string) => ana.ask('/wallet/pin/set', { body: { pin, confirmPin: pin } });
  expect((await setPin(PIN)).status).toBe(200);
  const tries = [];
  for (let time = 0; time < settings.pinAttempts.limit + 1; time += 1)
    tries.push((await setPin('371905')).body.code);
  expect(new Set(tries)).toEqual(new Set(['PIN_EXISTS', 'PIN_RATE_LIMIT']));
});
