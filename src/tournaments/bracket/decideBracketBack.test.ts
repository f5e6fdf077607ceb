import { decideBracketBack } from './decideBracketBack';
import { readTournamentBracket } from './tournamentBracket';
import { readTournamentMyResult } from '../result/tournamentMyResult';

const ID = 't';
const bracketWith = (status: string, places: number[] = []) =>
  readTournamentBracket({
    tournament: { id: ID, status },
    players: places.map((final_position) => ({ final_position })),
  });
const RUNNING = bracketWith('IN_PROGRESS');
const OVER = bracketWith('FINISHED');
const CROWNED = bracketWith('IN_PROGRESS', [2, 1]);

const WAITING = { name: 'TournamentWaiting', params: { tournamentId: ID } };
const RESULT = { name: 'TournamentResult', params: { tournamentId: ID } };
const MAIN = { name: 'Main' };
const SOCIAL = { name: 'Social' };

const PLAYING = { status: 'IN_PROGRESS' };
const OUT = { status: 'IN_PROGRESS', eliminated: true, finalPosition: 5 };
const WON_ONLY = { status: 'IN_PROGRESS', champion: true };

const THE_RESULT = { to: 'result', params: { tournamentId: ID, outcome: { finalPosition: 5 } } };
const THE_WALL = { to: 'wall', isOver: true };

test.each<[string, object, typeof RUNNING, object[], (object | null)[], object]>([
  ['the waiting room, while the player is in', {}, RUNNING, [MAIN, WAITING], [PLAYING], { to: 'back' }],
  ['the waiting room, once the player is out', {}, RUNNING, [MAIN, WAITING], [OUT], THE_RESULT],
  ['the waiting room, as a champion', {}, RUNNING, [MAIN, WAITING], [WON_ONLY, OUT], THE_RESULT],
  ['the waiting room, without an answer', {}, RUNNING, [MAIN, WAITING], [null], THE_WALL],
  [
    'the waiting room above a result, without an answer',
    {},
    RUNNING,
    [MAIN, RESULT, WAITING],
    [null],
    { to: 'route', index: 1 },
  ],
  [
    'the waiting room of another tournament',
    {},
    RUNNING,
    [{ name: 'TournamentWaiting', params: { tournamentId: 'other' } }],
    [],
    { to: 'back' },
  ],
  ['the result', { returnToResult: true }, RUNNING, [MAIN, RESULT], [], { to: 'route', index: 1 }],
  ['the wall, after the end', { returnToMural: true }, OVER, [MAIN, SOCIAL], [], THE_WALL],
  ['the wall, as the first to hear of the end', { returnToMural: true }, RUNNING, [SOCIAL], [OUT], THE_WALL],
  [
    'the wall, with a screen between',
    { returnToMural: true },
    RUNNING,
    [MAIN, SOCIAL, { name: 'Profile' }],
    [PLAYING],
    { to: 'route', index: 1 },
  ],
  ['an address', { returnToMural: true }, RUNNING, [], [null], { to: 'wall', isOver: false }],
  ['elsewhere, before the first answer', {}, null, [MAIN], [], { to: 'back' }],
  ['elsewhere, after the end', {}, CROWNED, [MAIN], [OUT], THE_RESULT],
  ['elsewhere, after the end, without a part in it', {}, CROWNED, [MAIN], [PLAYING], THE_WALL],
  ['elsewhere, after the end, without an answer', {}, OVER, [MAIN], [null], THE_WALL],
])('back to %s', async (_, from, bracket, below, answers, exit) => {
  const left = [...answers];
  const fetchResult = async () => {
    const answer = left.shift();
    if (answer === undefined) throw new Error('Asked too often');
    if (answer === null) throw new Error('Offline');
    return readTournamentMyResult(answer);
  };
  const params = { tournamentId: ID, ...from };
  const routes = [...below, { name: 'TournamentBracket', params }] as { name: string; params?: object }[];
  expect(await decideBracketBack({ params, bracket, routes, fetchResult })).toMatchObject(exit);
  expect(left).toEqual([]);
});
