import { DAY_MS } from '../calendar';
import type { NewMatch } from '../match/seating';
import { seededRandom } from '../seededRandom';
import { Service } from '../service';
import { settings } from '../settings';
import { manualClock } from '../testing/manualClock';
import { playOut } from '../testing/playOut';

async function openClub(paidMatches: number) {
  const clock = manualClock();
  const service = new Service(clock, seededRandom(4), 0);
  const { accounts, club, ledger, matches } = service;
  const newPlayer = async (kycStatus: 'APPROVED' | 'NONE') => {
    const { id } = await accounts.add({ name: 'Ana', kycStatus });
    ledger.book({ playerId: id, purse: 'real', cents: 10_000, kind: 'demoCredit' }, 'opening');
    return id;
  };
  const [ana, bia] = [await newPlayer('APPROVED'), await newPlayer('NONE')];
  club.countMatches(ana, paidMatches);
  const start = (more: Partial<NewMatch> = {}) => {
    const match = matches.start({ mode: 'INDIVIDUAL_1V1', betAmount: 10, players: [ana, bia], ...more });
    for (const id of [ana, bia]) match.enter(id);
    return match;
  };
  return {
    service,
    clock,
    ana,
    start,
    status: () => club.status(ana),
    /** Cents that the club gives back. */
    win: (match: ReturnType<typeof start>) => {
      match.leave(bia);
      return club.rebate(ana, match.id)?.cents ?? 0;
    },
  };
}

test('the rate of a match is that of its start', async () => {
  const { service, clock, ana, start, status, win } = await openClub(19);
  const promotion = start();
  service.club.countMatches(ana);
  expect(status()).toMatchObject({ tier: { id: 'FREQUENTE' }, effectiveRatePercent: 9, matchesToNext: 40 });
  expect(win(promotion)).toBe(0);
  expect(win(start())).toBe(20);

  // The first nineteen leave the window while the match runs.
  clock.advance(settings.clubWindowMs - 10_000);
  service.club.countMatches(ana, 18);
  const descent = start();
  clock.advance(10_000);
  expect(status().tier.id).toBe('INICIANTE');
  expect(win(descent)).toBe(20);
  expect(win(start())).toBe(0);
  expect(status().grantedDiscount30dBRL).toBe(0.2);
});

test('who is verified during a match pays less from the next one on', async () => {
  const { service, ana, start, status, win } = await openClub(150);
  service.accounts.change(ana, { kycStatus: 'PENDING' });
  expect(status()).toMatchObject({
    noticeCode: 'kyc',
    effectiveRatePercent: 10,
    potentialRatePercent: 7,
    nextTier: null,
    tableRebateHints: [],
  });
  const match = start();
  service.accounts.change(ana, { kycStatus: 'APPROVED' });
  expect(win(match)).toBe(0);
  const { tableRebateHints } = status();
  const { rebateBRL } = tableRebateHints.find(
    ({ mode, betBRL }) => mode === 'INDIVIDUAL_1V1' && betBRL === 10,
  )!;
  expect(win(start())).toBe(rebateBRL * 100);
});

test.each<[string, Partial<NewMatch>, number]>([
  ['a paid match of the public queue', {}, 1],
  ['one for less than the club asks', { betAmount: 1.99 }, 0],
  ['a private invite', { owner: { marks: { isPrivate: true } } }, 0],
  ['a challenge from the chat', { owner: { marks: { socialChallenge: true } } }, 0],
])('%s', async (_, given, counted) => {
  const { clock, start, status } = await openClub(0);
  playOut(start(given), clock);
  expect(status()).toMatchObject({ paidMatches: counted, matchesToNext: 20 - counted });
  clock.advance(30 * DAY_MS - 1);
  expect(status().paidMatches).toBe(counted);
  clock.advance(1);
  expect(status().paidMatches).toBe(0);
});
