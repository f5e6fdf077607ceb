/*
 * Checks what becomes of a lost move once the table has been synced: sent again, cleared, given
 * up, or nothing to do. The rows start from a duo table on which MOVE is still playable and change
 * it step by step, while the last two tests cover repeated losses and missing input.
 */
import { normalizeGameState } from '../../rules/normalizeGameState';
import { isOvertaken, resolveLostMoveAfterSync, tableStateFromGameView } from './lostMove';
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

const turnOf = (change: object) =>
  tableStateFromGameView(normalizeGameState({ ...GAME, ...change }, null), 'me', 0);

test.each<[string, object, string]>([
  ['stands as the player saw it', {}, 'resend'],
  ['has gone to the next player', { currentPlayerIndex: 3, turnCount: 6 }, 'clear'],
  ["is at the player's next turn", { turnCount: 9 }, 'clear'],
  ['is at the next round', { roundNumber: 3 }, 'clear'],
  ['is over', { status: 'finished' }, 'clear'],
  ['has the tile no more in the hand that plays', { players: duoPlayers([[6, 5]]) }, 'clear'],
  ['gives the turn to the other hand', { currentPlayerIndex: 0 }, 'clear'],
])('when the table %s', (_, change, action) => {
  const table = turnOf(change);
  expect(resolveLostMoveAfterSync({ intent: MOVE, table }).action).toBe(action);
  // Ties the two functions together: a move is cleared exactly when isOvertaken says so, and sent
  // again otherwise.
  expect(isOvertaken(MOVE, table)).toBe(action === 'clear');
});

test('a lost move goes out twice more under its own id, then never again', () => {
  const table = turnOf({});
  const sent: MoveRequest[] = [];
  let decision = resolveLostMoveAfterSync({ intent: MOVE, table });
  // The bound of 10 ends the loop even if the decision never stops being 'resend'.
  while (decision.action === 'resend' && sent.length < 10) {
    sent.push(decision.move);
    decision = resolveLostMoveAfterSync({ intent: decision.move, table });
  }
  // Each decision feeds the next: no count gives 1, 1 gives 2, and 2 gives up. The clientMoveId
  // stays 'm1', which lets the server play the move once.
  expect(sent).toEqual([
    { ...MOVE, autoResends: 1 },
    { ...MOVE, autoResends: 2 },
  ]);
  expect(decision.action).toBe('give-up');
});

test('without a move, or without a table, nothing is sent', () => {
  // The table here would allow a resend, so the missing move alone leads to 'none'.
  expect(resolveLostMoveAfterSync({ intent: null, table: turnOf({}) }).action).toBe('none');
  const table = tableStateFromGameView(null, 'me', 0);
  expect(resolveLostMoveAfterSync({ intent: MOVE, table }).action).toBe('clear');
});
