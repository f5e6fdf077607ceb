import { seededRandom } from '../seededRandom';
import { Service } from '../service';
import { manualClock } from '../testing/manualClock';

test('who comes after the last one that the ranking shows knows the own place, and a week leads to no league', async () => {
  const { accounts, records } = new Service(manualClock(), seededRandom(1), 0);
  const { leagues } = records;
  const { id } = await accounts.add({ name: 'Ana' });
  leagues.add(id, 1);
  for (let place = 1; place <= 500; place += 1) {
    const ahead = await accounts.add({ name: 'Bia' });
    leagues.add(ahead.id, 2);
  }
  expect(leagues.ranking('week')).toHaveLength(500);
  expect(leagues.standing(id, 'week')).toMatchObject({
    position: 501,
    points: 1,
    next_rank: null,
    points_to_next: null,
  });
  expect(leagues.standing(id, 'month')).toMatchObject({ next_rank: 'SILVER', points_to_next: 149 });
});

test('a place on the podium names its week or month as people do', async () => {
  const { accounts, records } = new Service(
    manualClock(Date.parse('2027-01-05T12:00:00Z')),
    seededRandom(1),
    0,
  );
  const { id } = await accounts.add({ name: 'Ana' });
  for (const day of ['2026-12-22', '2027-01-01']) records.leagues.add(id, 1, Date.parse(`${day}T12:00:00Z`));
  expect(records.leagues.honors(id).map(({ periodKey }) => periodKey)).toEqual([
    '28/12/2026 a 03/01/2027',
    'dezembro de 2026',
    '21/12 a 27/12/2026',
  ]);
});
