import { readTournamentMyResult } from '../result/tournamentMyResult';
import { readTournament } from '../../store/tournamentRecord';
import { readTournamentBracket } from '../bracket/tournamentBracket';
import { hasLostTable, summaryOf, waitingCardKind } from './waitingRoom';

const bracketOf = (record: object) =>
  summaryOf(readTournamentBracket({ tournament: { id: 'cup', ...record } })!.tournament);

test.each([
  [{ mode: 'FFA_4P', bracket_size: 6 }, 1],
  [{ mode: 'FFA_4P', bracket_size: 8 }, 2],
  [{ mode: 'FFA_4P', bracket_size: 32 }, 3],
  [{ mode: 'FFA_4P', bracket_size: 32, total_rounds: 5 }, 5],
  [{ mode: 'INDIVIDUAL_1V1', max_players: 16 }, 4],
  [{ mode: 'INDIVIDUAL_1V1' }, 3],
])('the bracket of %j has %d rounds', (record, rounds) => {
  expect(bracketOf(record).totalRounds).toBe(rounds);
});

test('the list of tournaments, which counts no rounds, tells as much', () => {
  const listed = readTournament({ id: 'cup', mode: 'FFA_4P', max_players: 16 })!;
  expect(summaryOf(listed)).toMatchObject({ totalRounds: 2, bracketSize: 16 });
});

test.each([
  [undefined, false],
  [{ status: 'PLAYING', winnerId: 'bia' }, false],
  [{ status: 'FINISHED', winnerId: null }, false],
  [{ status: 'FINISHED', winnerId: 'ana' }, false],
  [{ status: 'FINISHED', winnerId: 'bia' }, true],
  [{ status: 'ABANDONED', winnerId: 'bia' }, true],
])('with the match %j the table is lost for Ana: %s', (match, isLost) => {
  expect(hasLostTable(readTournamentMyResult({ match }), 'ana')).toBe(isLost);
});

const { round } = readTournamentMyResult({ round: { number: 1 } });
const all = { ending: 'Chuva.', byeRound: 1, isPreStart: false, round, advanced: true, hasLost: true };
test.each([
  [{}, 'over'],
  [{ ending: null }, 'bye'],
  [{ ending: null, byeRound: null }, 'advanced'],
  [{ ending: null, byeRound: null, advanced: false }, 'lost'],
  [{ ending: null, byeRound: null, advanced: false, hasLost: false }, 'tables'],
  [{ ending: null, byeRound: null, isPreStart: true }, 'countdown'],
  [{ ending: null, byeRound: null, round: null }, 'starting'],
])('where all could be told, but for %j, the card is about "%s"', (but, kind) => {
  expect(waitingCardKind({ ...all, ...but })).toBe(kind);
});
