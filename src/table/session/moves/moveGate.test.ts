/*
 * Checks the gate that holds one pending move and remembers one that was left unanswered. tryBegin
 * fills it, finish empties it by clientMoveId and decides what is remembered, and reuseOrMint
 * gives the old id only to an identical move.
 */
import { createPendingGameMoveGate, type MoveRequest } from './moveGate';

const MOVE: MoveRequest = {
  gameId: 'g1',
  tile: [6, 4],
  side: 'left',
  flipped: false,
  roundNumber: 2,
  turnCount: 5,
  clientMoveId: 'first',
};
const OTHER: MoveRequest = { ...MOVE, tile: [1, 1], clientMoveId: 'second' };
const mint = () => 'new';

test('lets one move at a time on its way, and only its own answer ends it', () => {
  const gate = createPendingGameMoveGate();
  expect(gate.tryBegin(MOVE)).toBe(true);
  expect(gate.tryBegin(OTHER)).toBe(false);
  expect(gate.finish('second')).toBe(false);
  expect(gate.get()).toBe(MOVE);
  expect(gate.finish('first')).toBe(true);
  // The late timeout finds nothing pending, so it is not remembered, and the same move gets a new
  // id below.
  expect(gate.finish('first', 'timeout')).toBe(false);
  expect(gate.isPending()).toBe(false);
  expect(gate.reuseOrMint(MOVE, mint)).toBe('new');
});

test('an answer for a move that was let go does not end the next one', () => {
  const gate = createPendingGameMoveGate();
  gate.tryBegin(MOVE);
  gate.clear();
  gate.tryBegin(OTHER);
  expect(gate.finish('first', 'timeout')).toBe(false);
  expect(gate.get()).toBe(OTHER);
  // clear had emptied the gate, so the old id matches nothing and leaves no trace.
  expect(gate.peekTimeoutIntent()).toBeNull();
});

test.each<[string, Partial<MoveRequest>, string]>([
  ['the same move', {}, 'first'],
  ['the tile held the other way round', { tile: [4, 6] }, 'new'],
  ['another tile', { tile: [6, 5] }, 'new'],
  ['another side', { side: 'right' }, 'new'],
  ['another orientation', { flipped: true }, 'new'],
  ['the same in a later turn', { turnCount: 7 }, 'new'],
  ['the same in the next round', { roundNumber: 3 }, 'new'],
])('after an unanswered move, %s goes out as %s', (_, change, id) => {
  const gate = createPendingGameMoveGate();
  gate.tryBegin(MOVE);
  gate.finish('first', 'timeout');
  expect(gate.reuseOrMint({ ...MOVE, ...change }, mint)).toBe(id);
});

test('an unanswered move is forgotten for another tile, and with the next move', () => {
  const gate = createPendingGameMoveGate();
  const lose = () => {
    gate.tryBegin(MOVE);
    // A drop keeps the very same object, with no resend counted, which is why toBe(MOVE) holds
    // below.
    gate.finish('first', 'drop');
  };
  lose();
  // Here a turned tile still counts as the same one, unlike in reuseOrMint, where [4, 6] gets a
  // new id.
  gate.forgetTimeoutIntentUnlessTile([4, 6]);
  expect(gate.peekTimeoutIntent()).toBe(MOVE);
  gate.forgetTimeoutIntentUnlessTile([4, 4]);
  expect(gate.peekTimeoutIntent()).toBeNull();
  lose();
  gate.forgetTimeoutIntentUnlessTile(null);
  expect(gate.peekTimeoutIntent()).toBeNull();
  lose();
  gate.tryBegin(OTHER);
  expect(gate.peekTimeoutIntent()).toBeNull();
});
