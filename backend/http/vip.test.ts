import { DAY_MS, MINUTE_MS } from '../calendar';
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { playOut } from '../testing/playOut';
import { signedInPlayer, signIn, type SignedInPlayer } from '../testing/signedInPlayer';
import type { vipRecord } from '../vip/vipRecord';

const VERIFIED = { kycStatus: 'APPROVED', cpfVerified: true, phoneVerified: true } as const;

const clock = manualClock();
let backend: Backend;
let ana: SignedInPlayer;
beforeAll(async () => {
  backend = await startBackend({ port: 0, clock, pauses: 0 });
});
beforeEach(async () => {
  backend.service.vip.isOpen = true;
  ana = await signedInPlayer(backend, { ...VERIFIED, realCents: 5000 });
});
afterAll(() => backend.close());

const call = (path: string, body?: object) =>
  callApi(backend, `/game/me/${path}`, { token: ana.accessToken, body });
const vip = async () => (await call('vip')).body as unknown as ReturnType<typeof vipRecord>;
const order = (idempotencyKey: string) => call('vip/orders', { idempotencyKey });
const dates = (period: Awaited<ReturnType<typeof vip>>['nextPeriod']) =>
  [period?.startsAt, period?.endsAt].map((at) => Math.round((Date.parse(at ?? '') - clock.now()) / DAY_MS));
/** Tokens do not last that long. */
const wait = async (ms: number) => {
  clock.advance(ms);
  ana = { ...ana, ...(await signIn(backend, ana.email)) };
};

test('an order is one however often it is asked for, and its payment brings the days', async () => {
  expect(await vip()).toMatchObject({ state: 'available', active: false, offer: { open: true } });
  await Promise.all([order('a'), order('a'), order('b')]);
  const { pendingOrder, state } = await vip();
  expect([state, pendingOrder]).toEqual([
    'pending',
    expect.objectContaining({ amountCents: 1490, days: 30, qrCode: expect.stringContaining('14.90') }),
  ]);
  for (let times = 0; times < 2; times += 1) backend.service.vipOrders.pay(ana.id);
  await order('a');
  expect(await vip()).toMatchObject({
    state: 'active',
    pendingOrder: null,
    periods: [{ source: 'PURCHASE' }],
  });

  // More days begin when those are over.
  await order('c');
  backend.service.vipOrders.pay(ana.id);
  const { nextPeriod, periods, offer } = await vip();
  expect(periods).toHaveLength(2);
  expect(dates(nextPeriod)).toEqual([30, 60]);
  expect(dates({ ...nextPeriod!, endsAt: offer.previewEndsAt })).toEqual([30, 90]);
  await wait(60 * DAY_MS);
  expect(await vip()).toMatchObject({ state: 'expired', active: false, lastEnd: nextPeriod?.endsAt });
});

test('an order lapses, and whoever is shut out cannot pay it', async () => {
  await order('a');
  await wait(settings.deposits.chargeLifeMs);
  backend.service.vipOrders.pay(ana.id);
  expect(await vip()).toMatchObject({ state: 'available', pendingOrder: null, periods: [] });

  await order('b');
  await callApi(backend, '/auth/self-exclusion', { token: ana.accessToken, body: { type: 'temporary' } });
  backend.service.vipOrders.pay(ana.id);
  expect((await vip()).periods).toEqual([]);
  expect((await order('c')).body.code).toBe('SELF_EXCLUDED');
});

test("somebody else's payment is looked at and goes back, and nobody pays twice meanwhile", async () => {
  await order('a');
  backend.service.vipOrders.pay(ana.id, 'thirdParty');
  const { paymentCase, purchaseBlocked, periods } = await vip();
  expect([paymentCase?.kind, purchaseBlocked, periods]).toEqual(['review', true, []]);
  expect((await order('b')).body.code).toBe('PAYMENT_IN_REVIEW');
  clock.advance(MINUTE_MS);
  expect((await vip()).paymentCase?.kind).toBe('refund_pending');
  clock.advance(MINUTE_MS);
  expect(await vip()).toMatchObject({ paymentCase: { kind: 'refunded' }, purchaseBlocked: false });
  expect((await order('c')).status).toBe(200);
});

test('a revoked period leaves a gap before the next', async () => {
  backend.service.vip.grant(ana.id, 3, 'ADMIN');
  backend.service.vip.grant(ana.id, 7, 'TOURNAMENT_PRIZE');
  backend.service.vip.revoke(ana.id);
  const { state, nextPeriod, periods } = await vip();
  expect(state).toBe('expired');
  expect(dates(nextPeriod)).toEqual([3, 10]);
  expect(periods.map(({ revokedAt }) => revokedAt !== null)).toEqual([false, true]);
});

test('members pay less to the house, and nobody is one while the membership is closed', async () => {
  backend.service.vip.grant(ana.id, 30, 'ADMIN');
  const loyalty = async () => (await call('loyalty')).body;
  expect(await loyalty()).toMatchObject({
    effectiveRatePercent: 9,
    tiers: [{ rakePercent: 9 }, { rakePercent: 8 }, {}, {}],
    nextTier: { rakePercent: 8 },
    vip: { active: true, normalRatePercent: 10, ratePercentWithVip: 9, kycRequired: false },
  });
  backend.service.vip.isOpen = false;
  expect(await loyalty()).toMatchObject({ effectiveRatePercent: 10, vip: null });
  expect(await vip()).toMatchObject({ state: 'closed', active: false, dailyMissions: { hidden: true } });
  expect((await order('a')).body.code).toBe('VIP_CLOSED');
});

test('missions count what is played as a member, and pay once a day', async () => {
  const playMatch = (mode: 'INDIVIDUAL_1V1' | 'FFA_4P') =>
    playOut(backend.service.matches.start({ mode, players: [ana.id], fill: 'house', targetScore: 1 }), clock);
  const missions = async () => (await vip()).dailyMissions;
  playMatch('INDIVIDUAL_1V1');
  expect(await missions()).toMatchObject({
    preview: true,
    earnedCoins: 0,
    slots: [{ state: 'PREVIEW' }, {}, {}],
  });

  clock.advance(1);
  backend.service.vip.grant(ana.id, 2, 'ADMIN');
  playMatch('INDIVIDUAL_1V1');
  playMatch('INDIVIDUAL_1V1');
  const [, matches, modes] = (await missions()).slots;
  expect([matches, modes]).toMatchObject([
    { state: 'IN_PROGRESS', branches: [{ current: 2, target: 3 }] },
    { state: 'IN_PROGRESS', branches: [{ current: 1 }, { current: 0, alternate: true }] },
  ]);
  playMatch('FFA_4P');
  playMatch('FFA_4P');
  const { slots, earnedCoins } = await missions();
  expect(slots).toMatchObject([{}, { state: 'COMPLETED' }, { state: 'COMPLETED' }]);
  expect(earnedCoins).toBe(slots[0].state === 'COMPLETED' ? 35 : 20);

  await wait(DAY_MS);
  expect(await missions()).toMatchObject({
    earnedCoins: 0,
    previousDayCredits: { items: expect.arrayContaining([{ title: 'No ritmo', rewardCoins: 10 }]) },
  });
});

test('members write to the support, in words', async () => {
  const ask = (subject: string, message = 'Onde vejo meus dias?') =>
    call('vip/support', { subject, message });
  expect((await ask('Dias')).body.code).toBe('VIP_REQUIRED');
  backend.service.vip.grant(ana.id, 1, 'ADMIN');
  expect((await ask('ab ')).status).toBe(400);
  expect((await ask('x'.repeat(121))).status).toBe(400);
  await ask('Dias');
  await ask('Selo');
  expect((await call('vip/support')).body.messages).toMatchObject([
    { subject: 'Selo', reply: null, status: 'OPEN' },
    { subject: 'Dias' },
  ]);
});

test('figures are for members, and for the choices that the app offers', async () => {
  const ask = (days: number, more = '') =>
    call(`performance${more}?days=${days}&mode=all&draw=all&metric=all&page=1`);
  expect((await ask(30)).body.code).toBe('VIP_REQUIRED');
  backend.service.vip.grant(ana.id, 1, 'ADMIN');
  expect((await ask(31)).status).toBe(400);
  expect((await ask(30)).body).toMatchObject({ financial: { matches: 0 }, truncated: false });
  expect((await ask(30, '/matches')).body).toEqual({ matches: [], page: 1, pages: 1 });
});
