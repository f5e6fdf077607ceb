import { randomBoard } from '../../../tests/helpers/randomBoard';
import { buildFullBoardLayout } from './buildFullBoardLayout';
import { buildPresentedTiles } from './presentedTiles';
import { canonicalTileKey } from './tileKeys';

const board = randomBoard(20, 4);
const layout = buildFullBoardLayout(board, {
  hPerRow: 5,
  spinnerRowParity: 1,
  tilePreset: { short: 22, long: 39 },
  gap: 4,
  scale: 1,
});

test('read one after the other, the tiles are the chain, though every second row is drawn the other way', () => {
  const tiles = buildPresentedTiles({ gameId: '42', roundNumber: 3, board, layout, leftSlot: 0 });
  const chain = tiles.map(({ displayTile: [a, b], isReversed }) => (isReversed ? [b, a] : [a, b]));
  expect(tiles.some(({ isReversed }) => isReversed)).toBe(true);
  chain.slice(1).forEach(([near], index) => expect(near).toBe(chain[index][1]));
});

test('every tile of the board is drawn once, under its own index and key', () => {
  const tiles = buildPresentedTiles({ gameId: '42', roundNumber: 3, board, layout, leftSlot: 0 });
  expect(tiles.map(({ boardIndex }) => boardIndex).sort((a, b) => a - b)).toEqual([...board.keys()]);
  for (const { key, boardIndex } of tiles)
    expect(key).toBe(`42:3:${canonicalTileKey(board[boardIndex].tile)}`);
});
