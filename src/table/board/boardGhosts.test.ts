import { randomBoard } from '../../../tests/helpers/randomBoard';
import type { BoardEntry, BoardSide, Tile } from '../rules/types';
import { computeBoardGhostGeometry } from './boardGhosts';
import type { RowParity } from './boardTile';
import { buildFullBoardLayout } from './buildFullBoardLayout';

const preset = { short: 28, long: 50 };

const layoutOf = (board: readonly BoardEntry[], hPerRow: number, spinnerRowParity: RowParity) =>
  buildFullBoardLayout(board, { hPerRow, spinnerRowParity, tilePreset: preset, gap: 4, scale: 1 });

const ghostsFor = (layout: ReturnType<typeof layoutOf>, tile: Tile, sides: BoardSide[]) =>
  computeBoardGhostGeometry({
    layout,
    preset,
    boardScale: 1,
    activeGhostTile: tile,
    plays: sides.map((side) => ({ side, flipped: false })),
  });

const play = (side: BoardSide, tile: Tile, flipped = false): BoardEntry => ({ side, tile, flipped });
const opening = play('left', [6, 6]);

test.each([
  [0 as const, [1, 6] as Tile, { left: [0, 11], right: [82, 11] }, 132],
  [1 as const, [1, 6] as Tile, { left: [82, 11], right: [0, 11] }, 132],
  [0 as const, [5, 5] as Tile, { left: [0, 0], right: [60, 0] }, 88],
])('beside the opening tile, in a row of parity %i, for %j', (parity, tile, places, extW) => {
  const geometry = ghostsFor(layoutOf([opening], 6, parity), tile, ['left', 'right']);
  expect(Object.fromEntries(geometry.ghosts.map(({ side, x, y }) => [side, [x, y]]))).toEqual(places);
  expect(geometry.extW).toBe(extW);
});

test('a ghost touches its own end, covers no tile and stays within the width of the board view', () => {
  for (let seed = 1; seed <= 120; seed += 1) {
    const board = randomBoard(3 + (seed % 22), seed);
    const layout = layoutOf(board, 4 + (seed % 5), seed % 2 === 0 ? 0 : 1);
    const tile: Tile = seed % 3 === 0 ? [2, 2] : [1, 2];
    const { ghosts, leftSlot, extW } = ghostsFor(layout, tile, ['left', 'right']);
    const tiles = layout.placed.map((placed) => ({ ...placed, x: placed.x + leftSlot }));
    for (const { side, x, y, width, height } of ghosts) {
      const near = tiles.map((other) =>
        Math.max(
          other.x - x - width,
          x - other.x - other.width,
          other.y - y - height,
          y - other.y - other.height,
        ),
      );
      const end = tiles[side === 'left' ? 0 : tiles.length - 1];
      expect({ seed, side, nearest: Math.min(...near) }).toEqual({ seed, side, nearest: 2 });
      expect(near[tiles.indexOf(end)]).toBe(2);
      if (!end.isCorner) expect([x >= 0, x + width <= extW]).toEqual([true, true]);
    }
  }
});

test('an arm without tiles is offered at the opening tile, wherever that stands', () => {
  const alone = ghostsFor(layoutOf([opening], 6, 0), [1, 6], ['top', 'bottom']);
  expect(alone.ghosts).toMatchObject([
    { side: 'top', x: -11, y: -30 },
    { side: 'bottom', x: -11, y: 52 },
  ]);

  const board = [opening, play('right', [6, 5]), play('left', [4, 6]), play('bottom', [6, 2])];
  const layout = layoutOf(board, 6, 0);
  const { ghosts } = ghostsFor(layout, [1, 6], ['top']);
  const spinner = layout.placed[1];
  expect(ghosts).toMatchObject([{ x: spinner.x - 11, y: spinner.y - 30 }]);
});

test('the arms are told apart when the line has gone on below them', () => {
  const line: Tile[] = [
    [6, 5],
    [5, 4],
    [4, 3],
    [3, 2],
  ];
  const board = [opening, ...line.map((tile) => play('right', tile)), play('bottom', [6, 0])];
  const layout = layoutOf(board, 4, 0);
  const tip = layout.placed.at(-1)!;
  const [top, bottom] = ghostsFor(layout, [1, 6], ['top', 'bottom']).ghosts;
  expect(top.y + top.height).toBeLessThan(layout.placed[0].y);
  expect(bottom.y).toBeGreaterThan(tip.y + tip.height);
});
