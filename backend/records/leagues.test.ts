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
