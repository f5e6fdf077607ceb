import { playMatches } from '../matches/playMatches';

test('over bad lines two players lose no move and see the same match', async () => {
  const reports = await playMatches({ matches: 6, firstSeed: 14, targetScore: 1 });
  expect(reports).toHaveLength(6);
  expect(reports.filter(({ faults }) => faults.length > 0)).toEqual([]);
}, 60_000);
