/*
 * Checks how raw tournament data becomes the matches of a round: the label of a status, the tags
 * of the seats, the winners of a pair, and the score and watching of a running match. The data
 * goes through the real readers first, so the field names here are those of the raw input, and a
 * change in a reader can fail these tests too.
 */
import { bracketMatches, bracketMatchUiStatus, MATCH_STATUS_LABELS } from './bracketMatches';
import { readTournamentLive } from '../spectate/liveTables';
import { readTournamentBracket } from './tournamentBracket';

/**
 * The name equals the id, which keeps expectations short. `more` is spread last and can replace
 * the team.
 */
const seat = (userId: string, more: object = {}) => ({ userId, user: { name: userId }, team: 1, ...more });

/** The seats of the only match of the first round. */
function seatsOf(game: object, { mode = 'INDIVIDUAL_1V1', out = [] as string[] } = {}) {
  // `game` is spread last, so a test can replace the status or the round. Only ana and bia are
  // listed as players; anyone else just has a seat and cannot count as eliminated.
  const bracket = readTournamentBracket({
    tournament: { id: 't', mode },
    players: ['ana', 'bia'].map((userId) => ({ userId, eliminated_at: out.includes(userId) ? 'now' : null })),
    games: [{ id: 'g', tournament_round: 1, status: 'FINISHED', ...game }],
  });
  const [{ seats }] = bracketMatches(bracket!, 1, [], 'ana');
  // Joins the tags of a seat with a space, so an empty string means none, and "Eliminado Vencedor"
  // is two tags in their order.
  return Object.fromEntries(seats.map(({ tags, userId }) => [userId, tags.join(' ')]));
}

// The columns are title, game, whether the call still runs, and label. The first and the last row
// keep the call running to show that it does not outweigh an end reason or an unknown status.
test.each([
  ['the walkover tells more than the end', { status: 'FINISHED', endReason: 'NO_SHOW' }, true, 'W.O.'],
  ['a match played out', { status: 'FINISHED', endReason: 'SCORE' }, false, 'Finalizada'],
  ['a match that runs', { status: 'PLAYING' }, false, 'Em andamento'],
  ['a call to the table', { status: 'WAITING' }, true, 'Pronta para entrar'],
  ['a call that nobody can answer any more', { status: 'WAITING' }, false, 'Aguardando'],
  ['a status of a later server', { status: 'CANCELLED' }, true, 'Aguardando'],
])('%s', (_, game, isCalling, label) =>
  expect(MATCH_STATUS_LABELS[bracketMatchUiStatus(game, isCalling)]).toBe(label),
);

// In the first case bia has left and is eliminated as well, yet bears just "Saiu", because leaving
// suppresses the other tag.
test('who has left, lost or won bears it as a tag', () => {
  const players = [seat('ana'), seat('bia', { forfeited: true })];
  expect(seatsOf({ winner_id: 'ana', players }, { out: ['bia'] })).toEqual({ ana: 'Vencedor', bia: 'Saiu' });
  // Both have left, and one of them went on.
  expect(seatsOf({ winner_id: 'bia', players }, { out: ['ana'] })).toEqual({
    ana: 'Eliminado',
    bia: 'Vencedor',
  });
  // The winner of this round has lost a later one.
  expect(seatsOf({ winner_id: 'ana', players: [seat('ana'), seat('bia')] }, { out: ['ana', 'bia'] })).toEqual(
    {
      ana: 'Eliminado Vencedor',
      bia: 'Eliminado',
    },
  );
});

// `winner_id` names bia alone. It is the winning team that makes davi a winner too.
test('a pair wins together', () => {
  const players = [seat('ana'), seat('bia', { team: 2 }), seat('caio'), seat('davi', { team: 2 })];
  expect(seatsOf({ winner_id: 'bia', winning_team: 2, players }, { mode: 'DOUBLES_2V2' })).toEqual({
    ana: '',
    bia: 'Vencedor',
    caio: '',
    davi: 'Vencedor',
  });
});

test('a running match has the points of its table in the order of its seats, and others may watch', () => {
  // The seats start with team 2 and the table with team 1, on purpose. Points are looked up by
  // team, so the seats give [3, 4], while the score line keeps the table's order and begins with
  // caio.
  const players = [seat('bia', { team: 2 }), seat('caio')];
  const bracket = readTournamentBracket({
    tournament: { id: 't' },
    games: [
      { id: 'g', tournament_round: 1, status: 'PLAYING', players },
      { id: 'h', tournament_round: 1, status: 'PLAYING', players },
    ],
  });
  // Game h has no table here, so its points stay null and it cannot be watched.
  const tables = [
    {
      gameId: 'g',
      status: 'PLAYING',
      scores: { 1: 4, 2: 3 },
      spectatable: true,
      players: [
        { userId: 'caio', name: 'caio', team: 1 },
        { userId: 'bia', name: 'bia', team: 2 },
      ],
    },
  ];
  const live = readTournamentLive({ currentRound: 1, tables })!.tables;
  const [known, unknown] = bracketMatches(bracket!, 1, live, 'ana');
  expect(known).toMatchObject({ scores: [3, 4], scoreLine: 'caio\u00a04\u00a0· bia\u00a03', canWatch: true });
  expect(unknown).toMatchObject({ scores: [null, null], canWatch: false });
  // The table is open to spectators, but bia sits at it and so may not watch.
  expect(bracketMatches(bracket!, 1, live, 'bia')[0]).toMatchObject({ isMine: true, canWatch: false });
});
