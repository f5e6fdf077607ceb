import { readTournamentBracket } from '../bracket/tournamentBracket';
import { readCallDetails } from './matchCall';

const seat = (name: string, team: number) => ({ userId: name, user: { name }, team });

test.each([
  ['DOUBLES_2V2', 'Você e Rafa contra Marlene e Larissa'],
  ['FFA_4P', undefined],
])('a call in %s names the pairs: %s', (mode, pairs) => {
  const players = [seat('Ana', 0), seat('Marlene', 1), seat('Rafa', 0), seat('Larissa', 1)];
  const bracket = readTournamentBracket({ tournament: { id: 'cup', mode }, games: [{ id: 'g', players }] })!;
  expect(readCallDetails(bracket, 'g', 'Ana').pairs).toBe(pairs);
});
