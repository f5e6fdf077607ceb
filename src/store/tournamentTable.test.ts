const mockKept = new Map<string, string>();
jest.mock('../platform/storage', () => ({
  getItem: async (key: string) => mockKept.get(key) ?? null,
  setItem: async (key: string, value: string) => void mockKept.set(key, value),
}));

function startApp() {
  jest.resetModules();
  return jest.requireActual<typeof import('./tournamentTable')>('./tournamentTable');
}

test('a start of the app at the table of a tournament still knows whose it is', async () => {
  startApp().noteTournamentTable('g1', 'cup');
  const { noteTournamentTable, recallTournamentTable, tournamentOfGame } = startApp();
  await recallTournamentTable();
  expect([tournamentOfGame('g1'), tournamentOfGame('g2')]).toEqual(['cup', undefined]);
  noteTournamentTable('g2', 'league');
  await recallTournamentTable();
  expect(tournamentOfGame('g2')).toBe('league');
});
