import { randomBoard } from '../../../tests/helpers/randomBoard';
import type { BoardEntry, BoardSide, Tile } from '../rules/types';
import type { PlacedBoardTile, RowParity } from './boardTile';
import { buildFullBoardLayout } from './buildFullBoardLayout';
import type { Rect } from './rects';

const tilePreset = { short: 28, long: 50 };
const GAP = 4;
const options = { hPerRow: 6, spinnerRowParity: 0 as RowParity, tilePreset, gap: GAP, scale: 1 };

/** Px between two areas on each axis, negative where they overlap. */
const distance = (a: Rect, b: Rect) => ({
  x: Math.max(b.x - a.x - a.width, a.x - b.x - b.width),
  y: Math.max(b.y - a.y - a.height, a.y - b.y - b.height),
});

const halves = ({ tile, horizontal, x, y, width, height }: PlacedBoardTile) =>
  tile.map((pips, index) => ({
    pips,
    x: horizontal ? x + (index * width) / 2 : x,
    y: horizontal ? y : y + (index * height) / 2,
    width: horizontal ? width / 2 : width,
    height: horizontal ? height : height / 2,
  }));

/** Halves of the same count face each other, at least half a tile's width of them. */
const join = (a: PlacedBoardTile, b: PlacedBoardTile) =>
  halves(a).some((one) =>
    halves(b).some((other) => {
      const { x, y } = distance(one, other);
      const [across, along] = x > y ? [x, y] : [y, x];
      return one.pips === other.pips && across === GAP && along <= -tilePreset.short / 2;
    }),
  );

test.each([4, 5, 6, 9, 11, 14])('a full line of %i tiles a row reads on and covers nothing', (hPerRow) => {
  for (let seed = 1; seed <= 30; seed += 1) {
    const board = randomBoard(28, seed);
    const spinnerRowParity = seed % 2 === 0 ? 0 : 1;
    const { placed, width, height, spinnerIndex } = buildFullBoardLayout(board, {
      ...options,
      hPerRow,
      spinnerRowParity,
    });

    const broken = placed.slice(1).filter((tile, index) => !join(placed[index], tile));
    const crowded = placed.filter((tile, index) =>
      placed.slice(index + 1).some((other) => Math.max(...Object.values(distance(tile, other))) < GAP),
    );
    const outside = placed.filter(
      (tile) => tile.x < 0 || tile.y < 0 || tile.x + tile.width > width || tile.y + tile.height > height,
    );
    expect({ seed, broken, crowded, outside }).toEqual({ seed, broken: [], crowded: [], outside: [] });
    expect(placed).toHaveLength(28);
    expect([...placed[spinnerIndex].tile].sort()).toEqual([...board[0].tile].sort());
  }
});

const play = (side: BoardSide, tile: Tile, flipped = false): BoardEntry => ({ side, tile, flipped });

test('the arms climb and descend beside the opening tile', () => {
  const layout = buildFullBoardLayout(
    [
      play('left', [6, 6]),
      play('right', [6, 5]),
      play('left', [6, 4], true),
      play('top', [6, 3], true),
      play('bottom', [6, 2]),
      play('top', [3, 3]),
      play('top', [3, 1], true),
      play('bottom', [2, 0]),
      play('top', [1, 1]),
    ],
    options,
  );
  expect(layout.placed.map(({ tile, x, y, horizontal }) => [tile.join('-'), x, y, horizontal])).toEqual([
    ['4-6', 6, 183, true],
    ['6-6', 60, 172, false],
    ['6-5', 92, 183, true],
    ['3-6', 32, 118, false],
    ['3-3', 88, 86, true],
    ['1-3', 0, 32, false],
    ['1-1', 142, 0, true],
    ['6-2', 32, 226, false],
    ['2-0', 0, 280, false],
  ]);
  expect(layout).toMatchObject({ width: 192, height: 330, horizCount: 3, topArmCount: 4, spinnerIndex: 1 });
});
