import { seededRandom } from '../seededRandom';
import { Service } from '../service';
import { settings } from '../settings';
import { manualClock } from '../testing/manualClock';
import { walletHistory } from './history';

async function openTables() {
  const clock = manualClock();
  const service = new Service(clock, seededRandom(3));
  const { accounts, bonuses, ledger, matches } = service;
  const [ana, rival] = await Promise.all(['Ana', 'Bia'].map((name) => accounts.add({ name })));
  const credit = (playerId: string, cents: number) =>
    ledger.book({ playerId, purse: 'real', cents, kind: 'demoCredit' }, 'opening');
  credit(rival.id, 100_000);
  credit(ana.id, 1000);
  const purses = () => (['bonus', 'real'] as const).map((purse) => ledger.balanceCents(ana.id, purse));

  /** Ends when somebody leaves: with no points yet, or in the middle. */
  const play = (winner: 'ana' | 'rival' | 'nobody', betAmount: number, points = 3) => {
    const match = matches.start({ mode: 'INDIVIDUAL_1V1', betAmount, players: [ana.id, rival.id] });
    if (winner !== 'nobody') [ana, rival].forEach(({ id }) => match.enter(id));
    for (const { id } of [ana, rival]) match.scores[match.teamOf(id)] = points;
    if (winner === 'nobody') clock.advance(settings.entryWaitMs);
    else match.leave(winner === 'ana' ? rival.id : ana.id);
    clock.advance(60_000);
  };
  return { service, bonuses, ana, purses, play };
}

test('a stake takes the bonus first, and each part of a prize goes where its part of the stake came from', async () => {
  const { bonuses, ana, purses, play } = await openTables();
  bonuses.grant(ana.id, 200, 'welcome');
  play('nobody', 5);
  expect(purses()).toEqual([200, 1000]);
  play('ana', 5);
  // Of 9 reais, two fifths were won with the bonus.
  expect(purses()).toEqual([360, 1240]);
});

test('a bonus is the player’s own when enough was played, and only then', async () => {
  const { service, bonuses, ana, purses, play } = await openTables();
  bonuses.grant(ana.id, 1000, 'welcome');
  expect(bonuses.toPlayCents(ana.id)).toBe(1000 * settings.bonusTimesToPlay);
  play('ana', 10, 0);
  expect(bonuses.toPlayCents(ana.id)).toBe(3000);
  play('ana', 10);
  play('ana', 10);
  expect(bonuses.toPlayCents(ana.id)).toBe(1000);
  expect(purses()).toEqual([3400, 1000]);
  play('ana', 10);
  expect(bonuses.toPlayCents(ana.id)).toBe(0);
  expect(purses()).toEqual([0, 5200]);
  expect(walletHistory(service, ana.id)[0]).toMatchObject({ type: 'BONUS', amount: 42 });
});

test('a bonus that is lost leaves nothing to play for', async () => {
  const { bonuses, ana, purses, play } = await openTables();
  bonuses.grant(ana.id, 300, 'welcome');
  play('rival', 5);
  expect(purses()).toEqual([0, 800]);
  expect(bonuses.toPlayCents(ana.id)).toBe(0);
});
