import type { Tile } from '../rules/types';
import { isDoubleTile, tileBox, type PlacedBoardTile, type TileSizePreset } from './boardTile';
import type { BoardRow } from './buildHorizBoardTiles';

/** Places the rows one below the other, each beginning under the corner tile that leads into it. */
export function buildSnakeLayout(rows: readonly BoardRow[], sides: TileSizePreset, gap: number) {
  const { short, long } = sides;
  /** A row is as high as a standing tile; lying tiles keep to its middle. */
  const inset = (tile: Tile) => (isDoubleTile(tile) ? 0 : Math.floor((long - short) / 2));

  const placed: PlacedBoardTile[] = [];
  let x = 0;
  let rowTop = 0;
  rows.forEach(({ parity, tiles, corner }, rowIndex) => {
    const toLeft = parity === 1;
    tiles.forEach((tile, index) => {
      const horizontal = !isDoubleTile(tile);
      const box = tileBox(sides, horizontal);
      const step = box.width + (index < tiles.length - 1 ? gap : 0);
      placed.push({
        tile: toLeft ? [tile[1], tile[0]] : tile,
        x: toLeft ? x - box.width : x,
        y: rowTop + inset(tile),
        horizontal,
        ...box,
      });
      x += toLeft ? -step : step;
    });
    if (!corner) return;

    const last = tiles.at(-1);
    // Above a corner tile that begins the line the row stays free: its play target stands there.
    const y = rowTop + (last && isDoubleTile(last) ? long : Math.floor((long + short) / 2)) + gap;
    placed.push({
      tile: corner,
      x: toLeft ? x : x - short,
      y,
      horizontal: false,
      isCorner: true,
      ...tileBox(sides, false),
    });
    const next = rows[rowIndex + 1]?.tiles[0];
    rowTop = y + long + gap - (next ? inset(next) : 0);
  });
  return placed;
}
