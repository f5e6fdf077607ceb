import { orientedPips } from '../rules/legalPlays';
import type { BoardEntry } from '../rules/types';
import {
  isDoubleTile,
  scaledTileSides,
  tileBox,
  type BoardLayout,
  type PlacedBoardTile,
  type RowParity,
  type TileSizePreset,
} from './boardTile';
import { buildHorizBoardTiles } from './buildHorizBoardTiles';
import { buildSnakeLayout } from './buildSnakeLayout';

interface BoardLayoutOptions {
  hPerRow: number;
  spinnerRowParity: RowParity;
  tilePreset: TileSizePreset;
  /** Between neighbouring tiles, in px at scale 1. */
  gap: number;
  scale: number;
}

const EMPTY_LAYOUT: BoardLayout = {
  placed: [],
  width: 0,
  height: 0,
  horizCount: 0,
  topArmCount: 0,
  spinnerIndex: 0,
  leftEndRowParity: 0,
  rightEndRowParity: 0,
};

/** An arm climbs or descends beside the opening tile and changes sides at its doubles, which lie. */
function placeArm(
  entries: readonly BoardEntry[],
  spinner: PlacedBoardTile,
  sides: TileSizePreset,
  gap: number,
  side: 'top' | 'bottom',
): PlacedBoardTile[] {
  let leftEdge = spinner.x;
  let rightEdge = spinner.x + sides.short;
  let edge = side === 'top' ? spinner.y : spinner.y + sides.long;
  let goesLeft = true;
  let afterStanding = false;
  return entries
    .filter((entry) => entry.side === side)
    .map((entry) => {
      const tile = orientedPips(entry);
      const horizontal = isDoubleTile(tile);
      const box = tileBox(sides, horizontal);
      const isLeft = afterStanding && !horizontal ? !goesLeft : goesLeft;
      const x = isLeft ? leftEdge - box.width : rightEdge;
      const y = side === 'top' ? edge - gap - box.height : edge + gap;
      if (isLeft) leftEdge = x - gap;
      else rightEdge = x + box.width + gap;
      edge = side === 'top' ? y : y + box.height;
      goesLeft = !isLeft;
      afterStanding = !horizontal;
      return { tile, x, y, horizontal, ...box };
    });
}

export function buildFullBoardLayout(
  board: readonly BoardEntry[],
  { hPerRow, spinnerRowParity, tilePreset, gap, scale }: BoardLayoutOptions,
): BoardLayout {
  if (board.length === 0) return EMPTY_LAYOUT;
  const sides = scaledTileSides(tilePreset, scale);
  const scaledGap = Math.round(gap * scale);

  const { rows, spinnerIndex } = buildHorizBoardTiles(board, hPerRow, spinnerRowParity);
  const line = buildSnakeLayout(rows, sides, scaledGap);
  const spinner = line[spinnerIndex];
  const later = board.slice(1);
  const topArm = placeArm(later, spinner, sides, scaledGap, 'top');
  const tiles = [...line, ...topArm, ...placeArm(later, spinner, sides, scaledGap, 'bottom')];

  const left = Math.min(...tiles.map(({ x }) => x));
  const top = Math.min(0, ...tiles.map(({ y }) => y));
  const placed = tiles.map((tile) => ({ ...tile, x: tile.x - left, y: tile.y - top }));
  return {
    placed,
    width: Math.max(...placed.map(({ x, width }) => x + width)),
    height: Math.max(...placed.map(({ y, height }) => y + height)),
    horizCount: line.length,
    topArmCount: topArm.length,
    spinnerIndex,
    leftEndRowParity: rows[0].parity,
    rightEndRowParity: rows[rows.length - 1].parity,
  };
}
