import { orientedPips } from '../rules/legalPlays';
import type { BoardEntry, Tile } from '../rules/types';
import type { RowParity } from './boardTile';

/** A row in the order of the line, whichever way it runs. */
export interface BoardRow {
  parity: RowParity;
  tiles: Tile[];
  /** The tile that leads on into the next row. */
  corner?: Tile;
}

/**
 * Cuts the line of left and right plays into rows. The opening tile keeps the middle of its row, so the line
 * grows upwards to the left and downwards to the right.
 */
export function buildHorizBoardTiles(
  board: readonly BoardEntry[],
  hPerRow: number,
  spinnerRowParity: RowParity,
): { rows: BoardRow[]; spinnerIndex: number } {
  const [opening, ...later] = board;
  const before = later.filter(({ side }) => side === 'left').reverse();
  const after = later.filter(({ side }) => side === 'right');

  const cellsPerRow = hPerRow + 1;
  // Counted from the first cell of the opening tile's row; the last cell of a row is its corner.
  const firstCell = Math.floor(hPerRow / 2) - before.length;
  const firstRow = Math.floor(firstCell / cellsPerRow);

  const rows: BoardRow[] = [];
  [...before, opening, ...after].forEach((entry, index) => {
    const row = Math.floor((firstCell + index) / cellsPerRow);
    const column = firstCell + index - row * cellsPerRow;
    const parity = (row + spinnerRowParity) % 2 === 0 ? 0 : 1;
    const target = (rows[row - firstRow] ??= { parity, tiles: [] });
    if (column === hPerRow) target.corner = orientedPips(entry);
    else target.tiles.push(orientedPips(entry));
  });
  return { rows, spinnerIndex: before.length };
}
