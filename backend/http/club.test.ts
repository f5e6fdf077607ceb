import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer, signIn } from '../testing/signedInPlayer';

const clock = manualClock();
let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(() => backend.close());

test('for the club and for the statistics a ready-made player has the same matches behind', async () => {
  backend.service.vip.isOpen = true;
  const { accessToken: token } = await signIn(backend, 'davi@pedravox.example', settings.demoPassword);
  const { body: club } = await callApi(backend, '/game/me/loyalty', { token });
  const { body: statistics } = await callApi(backend, '/game/me/performance?days=30&mode=all&draw=all', {
    token,
  });
  expect(club.paidMatches).toBeGreaterThan(0);
  expect(statistics).toMatchObject({ financial: { matches: club.paidMatches } });
});

const member = { paidMatches: 64, kycStatus: 'APPROVED', realCents: 1000 } as const;

test.each([
  ['a verified member', member, 5, 20],
  ['a member at a table too small for the club', member, 1.99, 0],
  ['a member who is not verified', { ...member, kycStatus: 'NONE' as const }, 5, 0],
  ['a newcomer', { ...member, paidMatches: 0 }, 5, 0],
  ['one who played long ago', { ...member, idleMs: settings.clubWindowMs }, 5, 0],
])('%s gets back what is told, and pays no less than that', async (_, given, betAmount, cents) => {
  const { idleMs = 0, ...player } = { idleMs: 0, ...given };
  const [{ id, email }, rival] = [
    await signedInPlayer(backend, player),
    await signedInPlayer(backend, { realCents: 1000 }),
  ];
  clock.advance(idleMs);
  const { accessToken: token } = await signIn(backend, email);
  const match = backend.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    betAmount,
    players: [id, rival.id],
  });
  const gameId = match.id;
  match.enter(id);
  match.enter(rival.id);
  match.leave(rival.id);

  const { body: user } = await callApi(backend, '/auth/me', { token });
  const prize = Math.floor(betAmount * 200 * 0.9);
  const balance = 1000 - betAmount * 100 + prize + cents;
  expect((user.wallet as { real_balance: number }).real_balance * 100).toBeCloseTo(balance);

  const { status, body } = await callApi(backend, `/game/me/loyalty/match-rebate?gameId=${gameId}`, {
    token,
  });
  expect([status, body]).toEqual(
    cents > 0 ? [200, { amountBRL: cents / 100, tierName: 'Craque' }] : [404, { code: 'NO_REBATE' }],
  );
});

test('a question for the rebate of no match is refused', async () => {
  const { accessToken: token } = await signedInPlayer(backend);
  const { status } = await callApi(backend, '/game/me/loyalty/match-rebate', { token });
  expect(status).toBe(400);
});
