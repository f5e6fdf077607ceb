/*
 * Checks when a move on its way has lost its turn. Each row changes one thing about a duo table on
 * which MOVE is still playable, normalizes it and asks isOvertaken.
 */
import { normalizeGameState } from '../../rules/normalizeGameState';
import { isOvertaken, tableStateFromGameView } from './isOvertaken';
import type { MoveRequest } from './moveGate';

const MOVE: MoveRequest = {
  gameId: 'g1',
  tile: [6, 4],
  side: 'left',
  flipped: false,
  roundNumber: 2,
  turnCount: 5,
  clientMoveId: 'm1',
};

/**
 * One user plays seats 0 and 2, and only the hand at seat 2 holds the 6-4.
 */
const duoPlayers = (secondHand: unknown[]) => [
  { userId: 'me', seat: 0, hand: [[1, 1]] },
  { userId: 'you', seat: 1, hand: [null] },
  { userId: 'me', seat: 2, hand: secondHand },
  { userId: 'you', seat: 3, hand: [null] },
];

const GAME = {
  id: 'g1',
  mode: 'DOUBLES_SOLO',
  status: 'playing',
  players: duoPlayers([[6, 4], null]),
  board: [{ tile: [4, 4], side: 'left', flipped: false }],
  firstPlayMade: true,
  currentPlayerIndex: 2,
  roundNumber: 2,
  turnCount: 5,
};

/**
 * The remembered seat is 0 although seat 2 is to play, so the acting hand has to follow the turn.
 */
const turnOf = (change: object) =>
  tableStateFromGameView(normalizeGameState({ ...GAME, ...change }, null), 'me', 0);

test.each<[string, object, boolean]>([
  ['stands as the player saw it', {}, false],
  ['has gone to the next player', { currentPlayerIndex: 3, turnCount: 6 }, true],
  ["is at the player's next turn", { turnCount: 9 }, true],
  ['is at the next round', { roundNumber: 3 }, true],
  ['is over', { status: 'finished' }, true],
  ['has the tile no more in the hand that plays', { players: duoPlayers([[6, 5]]) }, true],
  ['gives the turn to the other hand', { currentPlayerIndex: 0 }, true],
])('a move waits no longer than its turn: the table %s', (_, change, isSo) => {
  expect(isOvertaken(MOVE, turnOf(change))).toBe(isSo);
});

test('without a table every move is overtaken', () => {
  // With no game the status is null, which is not 'playing'; the missing hand alone would not
  // decide it.
  expect(isOvertaken(MOVE, tableStateFromGameView(null, 'me', 0))).toBe(true);
});
