import { groupTableTeams, liveTablesInOrder, readTournamentLive } from './liveTables';

test('tables that are played come first, and each keeps its number', () => {
  const tables = ['OVER', 'PLAYING', 'WAITING'].map((status, index) => ({ gameId: `${index}`, status }));
  const inOrder = liveTablesInOrder(readTournamentLive({ tables })!.tables);
  expect(inOrder.map(({ number, status }) => `${number} ${status}`)).toEqual([
    '2 live',
    '3 accepting',
    '1 finished',
  ]);
});

test.each([
  [{ winnerTeam: 0, winnerId: 'bia' }, 0],
  [{ winnerId: 'bia' }, 1],
  [{}, -1],
])('the winner of %j is side %d', (outcome, winner) => {
  const players = [
    { userId: 'bia', team: 1 },
    { userId: 'ana', team: 0 },
  ];
  const teams = groupTableTeams(players, { 1: 3 }, outcome);
  expect(teams.map(({ team, score }) => [team, score])).toEqual([
    [0, null],
    [1, 3],
  ]);
  expect(teams.findIndex((team) => team.winner)).toBe(winner);
});

test('who plays both hands of a side is named once', () => {
  const players = ['ana', 'bia', 'ana', 'bia'].map((userId, seat) => ({ userId, team: (seat % 2) + 1 }));
  expect(groupTableTeams(players, {}, {}).map((team) => team.players.length)).toEqual([1, 1]);
});
