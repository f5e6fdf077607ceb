import type { BoardEntry, GamePlayer } from '../rules/types';
import { identifyTilePlayer, isSingleBoardAppend } from './boardMatching';

const first: BoardEntry = { tile: [6, 5], side: 'right', flipped: false };
const second: BoardEntry = { tile: [5, 2], side: 'right', flipped: false };

test.each<[string, BoardEntry[], BoardEntry[], boolean]>([
  ['the opening tile', [], [first], true],
  ['one more', [first], [first, second], true],
  ['none', [first], [first], false],
  ['two more', [], [first, second], false],
  ['one more on another board', [{ ...first, flipped: true }], [first, second], false],
])('a board with one more tile: %s', (_, prev, next, expected) => {
  expect(isSingleBoardAppend(prev, next)).toBe(expected);
});

// One user holds the hands 0 and 2.
const duo = (...counts: number[]) =>
  counts.map(
    (count, seat) =>
      ({ userId: seat % 2 ? 'b' : 'a', hand: Array(count).fill(null) }) as unknown as GamePlayer,
  );

test.each([
  ['the hand on turn', 2, [5, 5, 5, 5], { userId: 'a', playerIndex: 2 }],
  ['a hand that was not on turn', 0, [5, 5, 5, 5], null],
  ['two hands', 2, [5, 5, 5, 6], null],
  ['no hand', 2, [5, 5, 4, 5], null],
])('who has played: %s', (_, currentPlayerIndex, before, expected) => {
  const prev = {
    players: duo(...before.map((count, seat) => (seat === 2 ? count + 1 : count))),
    currentPlayerIndex,
  };
  expect(identifyTilePlayer(prev, { players: duo(5, 5, 5, 5) })).toEqual(expected);
});
