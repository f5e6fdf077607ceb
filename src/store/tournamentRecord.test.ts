import { isTournamentCardVisible, readTournament, readTournamentCatalog } from './tournamentRecord';

test('a record with gaps, texts for numbers and hostile fields is still a tournament; one without an id is none', () => {
  expect(readTournament({ name: 'Sem número' })).toBeNull();
  const read = readTournament({
    id: 'a',
    name: { text: 'x' },
    status: 'in_progress',
    mode: 'CUP_1V1',
    entry_fee: '2.50',
    displayed_prize: '40',
    prize_rollover_times: 0,
    created_at: 1_800_000_000_000,
    champion_cosmetic: { name: 'sem id' },
    participant_cosmetic: { id: 'b', image_url: '/b.png' },
    partner_name: '  ',
  });
  expect(read).toMatchObject({
    name: '',
    status: 'IN_PROGRESS',
    mode: 'INDIVIDUAL_1V1',
    entry_fee: 2.5,
    displayed_prize: undefined,
    prize_rollover_times: 1,
    created_at: '2027-01-15T08:00:00.000Z',
    champion_cosmetic: null,
    participant_cosmetic: { has_image: true },
    partner_name: undefined,
  });
});

test.each([
  [{ status: 'open' }, true],
  [{ status: 'FULL' }, true],
  [{ status: 'IN_PROGRESS' }, false],
  [{ status: 'IN_PROGRESS', am_enrolled: true }, true],
  [{ status: 'IN_PROGRESS', am_enrolled: true, eliminated: true }, false],
  [{ status: 'IN_PROGRESS', am_enrolled: true, withdrawn: true }, false],
  [{ status: 'FINISHED', am_enrolled: true }, false],
  [{}, false],
  // The membership is closed in this build.
  [{ status: 'OPEN', requires_active_vip: true }, false],
  [{ status: 'OPEN', requires_active_vip: true, am_enrolled: true }, true],
])('%j is on the list: %s', (fields, isVisible) => {
  const tournament = { id: 'a', ...fields };
  expect(isTournamentCardVisible(readTournament(tournament)!)).toBe(isVisible);
  expect(readTournamentCatalog({ tournaments: [null, tournament] }).tournaments).toHaveLength(
    isVisible ? 1 : 0,
  );
});
