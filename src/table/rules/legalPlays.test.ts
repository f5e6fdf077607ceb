import {
  canPlayTile,
  computeOpenEndsFromBoard,
  getValidMovesForHand,
  type PlayableTable,
} from './legalPlays';
import type { BoardEntry, LegalPlay, Tile } from './types';

const entry = (tile: Tile, side: BoardEntry['side'] = 'left', flipped = false): BoardEntry => ({
  tile,
  side,
  flipped,
});

const running: PlayableTable = {
  board: [entry([6, 6])],
  firstPlayMade: true,
  leftOpen: -1,
  rightOpen: -1,
  variant: '',
};

const crossed: PlayableTable = { ...running, variant: 'CRUZADA', leftOpen: 6, rightOpen: 6 };

/** "left" for a tile laid as held, "left turned" for one turned round. */
const playsOf = (tile: Tile, table: PlayableTable) =>
  canPlayTile(tile, table).map(({ side, flipped }: LegalPlay) => (flipped ? `${side} turned` : side));

test('the opening tile must be held as the server names it', () => {
  const opening = { ...running, board: [], firstPlayMade: false };
  expect(playsOf([5, 6], opening)).toEqual(['left']);
  expect(playsOf([5, 6], { ...opening, requiredFirstTile: [5, 6] })).toEqual(['left']);
  expect(playsOf([6, 5], { ...opening, requiredFirstTile: [5, 6] })).toEqual([]);
  expect(playsOf([5, 6], { ...opening, firstPlayMade: true })).toEqual([]);
});

test.each<[string, Tile, Partial<PlayableTable>, string[]]>([
  ['both ends', [6, 3], {}, ['left turned', 'right']],
  ['both ends, held the other way', [3, 6], {}, ['left', 'right turned']],
  ['a double', [3, 3], { leftOpen: 3, rightOpen: 0 }, ['left']],
  ['a blank', [0, 5], { leftOpen: 3, rightOpen: 0 }, ['right']],
  ['nothing', [1, 2], {}, []],
  ['the board, when one end is unknown', [6, 3], { rightOpen: 1 }, ['left turned', 'right']],
  ['no arm outside its variant', [4, 1], { topOpen: 4, bottomOpen: 4 }, []],
])('fits %s', (_, tile, change, plays) => {
  expect(playsOf(tile, { ...running, ...change })).toEqual(plays);
});

test('the arms of a crossed table are open once the server names them, or a tile lies there', () => {
  const arm = [entry([6, 6]), entry([6, 4], 'top', true)];
  expect(playsOf([4, 1], { ...crossed, topOpen: 4 })).toEqual(['top turned']);
  expect(playsOf([4, 1], { ...crossed, board: arm })).toEqual([]);
  expect(playsOf([4, 1], { ...crossed, board: arm, leftOpen: -1 })).toEqual(['top turned']);
});

test('every play joins equal pips and leaves the other one open', () => {
  const table = { ...crossed, leftOpen: 2, rightOpen: 3, topOpen: 4, bottomOpen: 5 };
  const ends = { left: 2, right: 3, top: 4, bottom: 5 };
  let count = 0;
  for (let a = 0; a <= 6; a += 1)
    for (let b = 0; b <= 6; b += 1)
      for (const play of canPlayTile([a, b], table)) {
        const board = [...table.board, { tile: [a, b], ...play } as const];
        const open = computeOpenEndsFromBoard(board, 'CRUZADA')[play.side];
        expect([open, ends[play.side]].sort()).toEqual([a, b].sort());
        count += 1;
      }
  expect(count).toBe(4 * 13);
});

test('lists the playable tiles of a hand in its order', () => {
  const moves = getValidMovesForHand([null, [2, 5], [3, 4], [1, 1]], {
    ...running,
    leftOpen: 5,
    rightOpen: 1,
  });
  expect([...moves.keys()]).toEqual(['2-5', '1-1']);
});
