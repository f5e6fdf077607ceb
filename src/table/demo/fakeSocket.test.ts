import { getValidMovesForHand } from '../rules/legalPlays';
import type { Tile } from '../rules/types';
import type { DemoTable } from './demoDeal';
import { fakeSocket } from './fakeSocket';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const HEARD = ['game:found', 'game:state', 'game:round_ended', 'game:ended', 'game:error'];

/** Joins a table through the queue and plays the first tile that fits, like the viewer's client would. */
async function playMatch(mode: string) {
  const socket = fakeSocket();
  const heard: { event: string; payload: Record<string, unknown> }[] = [];
  HEARD.forEach((event) => socket.on(event, (payload) => heard.push({ event, payload })));
  const takeTurn = (table: DemoTable) => {
    const { status, currentPlayerIndex, players, boneyard } = table;
    if (status !== 'playing' || currentPlayerIndex !== 0) return;
    const [move] = getValidMovesForHand(players[0].hand, table);
    if (move) socket.emit('game:move', { tile: move[0].split('-').map(Number), ...move[1][0] });
    else socket.emit(boneyard.length > 0 ? 'game:draw' : 'game:pass');
  };
  const follow = (table: DemoTable) => setTimeout(() => takeTurn(table), 10);
  socket.on('game:state', follow);
  socket.on('game:found', ({ gameId }) => socket.emit('game:join', { gameId }));
  socket.emit('queue:join', { mode });
  const isOver = () => heard.some(({ event }) => event === 'game:ended');
  for (let seconds = 0; seconds < 3600 && !isOver(); seconds += 1) await jest.advanceTimersByTimeAsync(1000);
  [...HEARD].forEach((event) => socket.off(event));
  const told = (event: string) =>
    heard.filter((entry) => entry.event === event).map(({ payload }) => payload);
  return { told, socket };
}

test.each([
  ['INDIVIDUAL_1V1', 'demo-1', 2, 16],
  ['DOUBLES_2V2', 'demo-2v2', 4, 0],
])('a match of %s is played to its end without a server', async (mode, gameId, seats, boneyard) => {
  const { told } = await playMatch(mode);
  expect(told('game:error')).toEqual([]);
  expect(told('game:found')).toEqual([{ gameId }]);
  const [first] = told('game:state') as unknown as DemoTable[];
  expect([first.players.length, first.boneyard.length]).toEqual([seats, boneyard]);

  const rounds = told('game:round_ended') as unknown as { points: number; matchScores: object }[];
  const [result] = told('game:ended');
  const scored = rounds.reduce((sum, { points }) => sum + points, 0);
  const scores: number[] = Object.values(rounds.at(-1)?.matchScores ?? {});
  expect(scores.reduce((sum, score) => sum + score)).toBe(scored);
  expect(scores[Number(result.winnerTeam) - 1]).toBeGreaterThanOrEqual(6);
});

test('a round begins with the highest double', async () => {
  const socket = fakeSocket();
  const errors = jest.fn();
  const states = jest.fn();
  socket.on('game:error', errors);
  socket.on('game:state', states);
  socket.emit('queue:join', {});
  socket.emit('game:join', { gameId: 'demo-2v2' });
  await jest.advanceTimersByTimeAsync(900);
  const table = states.mock.lastCall?.[0] as DemoTable;
  const { hand } = table.players[table.currentPlayerIndex];
  const isDouble = ([a, b]: Tile) => a === b;
  socket.emit('game:move', { tile: hand.find((tile) => !isDouble(tile)), side: 'left', flipped: false });
  expect(errors).toHaveBeenCalledWith({ message: 'A primeira pedra deve ser a maior dupla' });
  expect(states).toHaveBeenCalledTimes(1);
});
