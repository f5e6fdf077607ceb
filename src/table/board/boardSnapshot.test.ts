import { randomBoard } from '../../../tests/helpers/randomBoard';
import { buildBoardSnapshot, buildPresentedTiles } from './boardSnapshot';
import { buildFullBoardLayout } from './buildFullBoardLayout';
import { canonicalTileKey } from './tileKeys';

const board = randomBoard(20, 4);
const layout = buildFullBoardLayout(board, {
  hPerRow: 5,
  spinnerRowParity: 1,
  tilePreset: { short: 22, long: 39 },
  gap: 4,
  scale: 1,
});
const present = (leftSlot = 0) =>
  buildPresentedTiles({ gameId: '42', roundNumber: 3, board, layout, leftSlot });

test('every tile of the board is drawn once, under its own index and key', () => {
  const tiles = present();
  expect(tiles.map(({ boardIndex }) => boardIndex).sort((a, b) => a - b)).toEqual([...board.keys()]);
  for (const { key, boardIndex } of tiles)
    expect(key).toBe(`42:3:${canonicalTileKey(board[boardIndex].tile)}`);
});

test('the signature changes when the tiles move, and only then', () => {
  const signature = (leftSlot: number) =>
    buildBoardSnapshot({
      board,
      tiles: present(leftSlot),
      frameWidth: 300,
      frameHeight: 200,
      boardScale: 1,
      hPerRow: 5,
      padding: { top: 1, bottom: 2, horizontal: 3 },
    }).signature;
  expect(signature(0)).toBe(signature(0));
  expect(signature(41)).not.toBe(signature(0));
});
