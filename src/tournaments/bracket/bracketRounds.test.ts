/*
 * Checks the list of rounds worked out from a tournament: how many there are, their names, and how
 * far the viewer, ana, has come.
 */
import { bracketRounds } from './bracketRounds';
import { readTournamentBracket } from './tournamentBracket';

const roundsOf = (tournament: object, more: object = {}) =>
  bracketRounds(readTournamentBracket({ tournament: { id: 't', ...tournament }, ...more })!, 'ana');

// Five players need three rounds, whatever the maximum. A count of 0 falls back to the maximum,
// and 16 gives four rounds. A given `total_rounds` outweighs the sizes.
test.each([
  [{ mode: 'FFA_4P', max_players: 16 }, ['Rodada 1', 'Final']],
  [{ current_players: 5, max_players: 64 }, ['Quartas de final', 'Semifinal', 'Final']],
  [{ current_players: 0, max_players: 16 }, ['Oitavas de final', 'Quartas de final', 'Semifinal', 'Final']],
  [{ total_rounds: 2, bracket_size: 64, max_players: 64 }, ['Semifinal', 'Final']],
])('%j is played in %j', (tournament, names) =>
  expect(roundsOf(tournament).map(({ name }) => name)).toEqual(names),
);

// The bye in round 1 counts as won, and the loss in round 3 ends the way.
test('the way of the player goes on through a round without a match, and ends where it ended', () => {
  const game = (round: number, winner: string) => ({
    tournament_round: round,
    status: 'FINISHED',
    winner_id: winner,
    players: [{ userId: 'ana' }, { userId: 'bia' }],
  });
  const rounds = roundsOf(
    { total_rounds: 4, current_round: 3 },
    { byes: [{ userId: 'ana', round: 1 }], games: [game(2, 'ana'), game(3, 'bia')] },
  );
  expect(rounds.map(({ isWon, stage }) => [stage, isWon])).toEqual([
    ['over', true],
    ['over', true],
    ['current', false],
    ['later', false],
  ]);
});
