import { randomUUID } from 'node:crypto';
import { DAY_MS, HOUR_MS } from '../calendar';
import { refusalFor } from '../matchmaking/refusal';
import { payPrizes, refundEntries, takeEntries } from '../money/stakes';
import { seededRandom } from '../seededRandom';
import { Service } from '../service';
import { settings } from '../settings';
import { manualClock } from '../testing/manualClock';

async function openService() {
  const clock = manualClock(Date.parse('2026-03-10T12:00:00Z'));
  const service = new Service(clock, seededRandom(3));
  const newPlayer = async () => {
    const verified = { phoneVerified: true, cpfVerified: true, kycStatus: 'APPROVED' } as const;
    const { id } = await service.accounts.add({ name: 'Ana', ...verified });
    service.ledger.book({ playerId: id, purse: 'real', cents: 100_000, kind: 'demoCredit' }, 'opening');
    return id;
  };
  const [ana, rival] = [await newPlayer(), await newPlayer()];

  const play = (outcome: 'won' | 'lost' | 'refunded', reais = 5) => {
    const stakes = { gameId: randomUUID(), playerIds: [ana, rival], cents: reais * 100 };
    takeEntries(service.ledger, stakes);
    if (outcome === 'refunded') refundEntries(service.ledger, stakes);
    else payPrizes(service.ledger, stakes, [outcome === 'won' ? ana : rival]);
  };
  const lose = (times: number) => Array.from({ length: times }, () => play('lost'));
  const refusal = (betAmount: number) =>
    refusalFor(service, ana, { mode: 'INDIVIDUAL_1V1', betAmount, allowPieceDraw: false })?.code;

  const { responsiblePlay } = service;
  const suggests = () => responsiblePlay.status(ana).pauseSuggestion?.show === true;
  return { service, responsiblePlay, clock, ana, rival, play, lose, refusal, suggests };
}

test('a pause keeps the player from paid matches alone, for all its time', async () => {
  const { responsiblePlay, clock, ana, refusal } = await openService();
  responsiblePlay.pause(ana, 72);
  responsiblePlay.pause(ana, 24);
  expect([refusal(2), refusal(0)]).toEqual(['RESPONSIBLE_PLAY_PAUSED', undefined]);
  expect(responsiblePlay.status(ana)).toMatchObject({
    state: 'PAUSED',
    message: 'Sua pausa vai até 13/03 às 09:00.',
    pauseUntil: '2026-03-13T12:00:00.000Z',
  });
  clock.advance(72 * HOUR_MS - 1);
  expect(refusal(2)).toBe('RESPONSIBLE_PLAY_PAUSED');
  clock.advance(1);
  expect(refusal(2)).toBeUndefined();
  expect(responsiblePlay.status(ana).state).toBe('CLEAR');
});

test('a budget lets nobody lose more in a month, as Brazil counts it', async () => {
  const { responsiblePlay, clock, ana, play, refusal } = await openService();
  play('lost');
  responsiblePlay.setBudget(ana, 1499);
  expect([refusal(5), refusal(10)]).toEqual([undefined, 'LOSS_BUDGET_REACHED']);
  expect(responsiblePlay.status(ana)).toMatchObject({ state: 'RESTRICTED', stakeCapBrl: 9.99 });

  play('won', 2);
  play('refunded', 25);
  expect(responsiblePlay.status(ana).stakeCapBrl).toBe(11.59);
  expect(refusal(10)).toBeUndefined();

  play('lost', 10);
  expect(refusal(2)).toBe('LOSS_BUDGET_REACHED');
  clock.advance(Date.parse('2026-04-01T02:59:59Z') - clock.now());
  expect(refusal(2)).toBe('LOSS_BUDGET_REACHED');
  clock.advance(1000);
  expect([refusal(10), refusal(25)]).toEqual([undefined, 'LOSS_BUDGET_REACHED']);
});

test('a budget holds for the fee of a tournament that is above every stake', async () => {
  const { responsiblePlay, ana } = await openService();
  responsiblePlay.setBudget(ana, 4000);
  expect(responsiblePlay.refusal(ana, 4000)).toBeNull();
  expect(responsiblePlay.refusal(ana, 4001)?.code).toBe('LOSS_BUDGET_REACHED');
});

test('a budget falls at once, and rises or ends with the next month only', async () => {
  const { responsiblePlay, clock, ana } = await openService();
  for (const cents of [3000, 1000, 2000]) responsiblePlay.setBudget(ana, cents);
  expect(responsiblePlay.status(ana).stakeCapBrl).toBe(10);
  expect(responsiblePlay.budget(ana)).toEqual({
    activeLimitBRL: 10,
    pendingLimitBRL: 20,
    pendingEffectiveLabel: '01/04/2026',
    remainingBRL: 10,
  });
  // On the first of a month too, a wish waits for the next.
  clock.advance(Date.parse('2026-04-01T03:00:00Z') - clock.now());
  responsiblePlay.setBudget(ana, null);
  expect(responsiblePlay.budget(ana)).toMatchObject({
    activeLimitBRL: 20,
    pendingLimitBRL: null,
    pendingEffectiveLabel: '01/05/2026',
  });
  clock.advance(Date.parse('2026-05-01T03:00:00Z') - clock.now());
  expect(responsiblePlay.budget(ana).activeLimitBRL).toBeNull();

  for (const wish of [null, 5000]) {
    // The same sum takes the wish back.
    for (const cents of [1000, wish, 1000]) responsiblePlay.setBudget(ana, cents);
    expect(responsiblePlay.budget(ana)).toMatchObject({ activeLimitBRL: 10, pendingEffectiveLabel: null });
  }
});

test('a loss limit counts the day, or the last seven, and grows only after a day', async () => {
  const { responsiblePlay, clock, ana, play, refusal } = await openService();
  responsiblePlay.setLossLimit(ana, 'DAY', 800);
  play('lost');
  expect([refusal(2), refusal(5)]).toEqual([undefined, 'LOSS_BUDGET_REACHED']);
  responsiblePlay.setLossLimit(ana, 'DAY', 9000);
  expect(refusal(5)).toBe('LOSS_BUDGET_REACHED');
  clock.advance(DAY_MS);
  expect(refusal(5)).toBeUndefined();

  responsiblePlay.setLossLimit(ana, 'WEEK', 900);
  expect([refusal(2), refusal(5)]).toEqual([undefined, 'LOSS_BUDGET_REACHED']);
  play('lost', 4);
  expect(responsiblePlay.status(ana).lossLimits).toMatchObject([{ period: 'DAY' }, { usage: { ratio: 1 } }]);
  clock.advance(6 * DAY_MS);
  expect(refusal(5)).toBeUndefined();
});

test('who asks for help is kept from the highest tables for a while, however often the call comes', async () => {
  const { responsiblePlay, clock, ana, refusal } = await openService();
  responsiblePlay.hearDistress(ana, 'call');
  expect([refusal(10), refusal(25)]).toEqual([undefined, 'STAKE_BLOCKED']);
  expect(responsiblePlay.status(ana)).toMatchObject({
    hideMonetaryPromotions: true,
    attentionBlock: { active: true, blockedStakeBrl: 25 },
  });
  clock.advance(DAY_MS);
  responsiblePlay.hearDistress(ana, 'call');
  clock.advance(settings.distressShieldMs - DAY_MS);
  expect(refusal(25)).toBeUndefined();
});

test('a pause is suggested after matches lost in a row within a day, and not again after a no', async () => {
  const { service, responsiblePlay, clock, ana, rival, play, lose, suggests } = await openService();
  const { losses } = settings.pauseSuggestion;
  lose(losses - 1);
  play('refunded');
  // Its entry is paid, but nobody has lost it yet.
  const match = service.matches.start({ mode: 'INDIVIDUAL_1V1', betAmount: 5, players: [ana, rival] });
  expect(suggests()).toBe(false);
  match.enter(ana);
  match.enter(rival);
  match.leave(ana);
  expect(suggests()).toBe(true);
  play('won');
  expect(suggests()).toBe(false);

  lose(losses);
  responsiblePlay.dismissSuggestion(ana);
  lose(1);
  expect(suggests()).toBe(false);
  clock.advance(DAY_MS);
  expect(suggests()).toBe(false);
  clock.advance(1);
  expect(suggests()).toBe(false);
  lose(losses);
  expect(suggests()).toBe(true);
  responsiblePlay.pause(ana, 24);
  expect(suggests()).toBe(false);
  clock.advance(DAY_MS + 1);
  expect(suggests()).toBe(false);
});

test('the question for a budget comes once, to those who have played for money', async () => {
  const { responsiblePlay, ana, rival, play } = await openService();
  const asks = () => [ana, rival].map((id) => responsiblePlay.asksForBudget(id));
  expect(asks()).toEqual([false, false]);
  play('won');
  expect(asks()).toEqual([true, true]);
  responsiblePlay.skipBudget(ana);
  responsiblePlay.setBudget(rival, 0);
  expect(asks()).toEqual([false, false]);
});
