import type { BoardSide, LegalPlay, Tile } from '../rules/types';
import {
  isDoubleTile,
  scaledTileSides,
  tileBox,
  type BoardLayout,
  type PlacedBoardTile,
  type TileSizePreset,
} from './boardTile';
import type { Rect } from './rects';

/** A place for the chosen tile, in the coordinates of the board view. */
export interface BoardGhostRect extends Rect {
  side: BoardSide;
  /** Under the tile that it would follow. */
  isBelow: boolean;
}

export interface BoardGhostGeometry {
  /** By how much the tiles stand further right, to leave room for a ghost. */
  leftSlot: number;
  /** The size of the board view. Ghosts above or below it stick out. */
  extW: number;
  extH: number;
  ghosts: BoardGhostRect[];
}

interface BoardGhostInput {
  layout: BoardLayout;
  preset: TileSizePreset;
  boardScale: number;
  activeGhostTile: Tile | null;
  /** The legal plays of that tile. */
  plays: readonly LegalPlay[];
  /** Free px on each side of the board: a ghost that finds room there moves no tile. */
  sideRoom?: number;
}

export function computeBoardGhostGeometry({
  layout,
  preset,
  boardScale,
  activeGhostTile,
  plays,
  sideRoom = 0,
}: BoardGhostInput): BoardGhostGeometry {
  const { placed, width, height, horizCount, topArmCount, spinnerIndex } = layout;
  if (!activeGhostTile || placed.length === 0) return { leftSlot: 0, extW: width, extH: height, ghosts: [] };

  const px = (length: number) => Math.round(length * boardScale);
  const gap = px(2);
  const ghost = tileBox(scaledTileSides(preset, boardScale), !isDoubleTile(activeGhostTile));
  const leftOf = (tile: PlacedBoardTile) => tile.x - ghost.width - gap;
  const rightOf = (tile: PlacedBoardTile) => tile.x + tile.width + gap;
  const above = (tile: PlacedBoardTile) => tile.y - ghost.height - gap;
  const below = (tile: PlacedBoardTile) => tile.y + tile.height + gap;
  const centredX = (tile: PlacedBoardTile) => tile.x + Math.round((tile.width - ghost.width) / 2);
  const centredY = (tile: PlacedBoardTile) => tile.y + Math.round((tile.height - ghost.height) / 2);

  // The board stands in the middle, so a slot moves it by half of its width.
  const slotFor = (overhang: number) => Math.min(overhang, 2 * (overhang - sideRoom));
  const isLegal = (side: BoardSide) => plays.some((play) => play.side === side);
  const ghosts: BoardGhostRect[] = [];
  let leftSlot = 0;
  let rightSlot = 0;
  let extraHeight = 0;

  for (const side of (['left', 'right'] as const).filter(isLegal)) {
    const isLeftEnd = side === 'left';
    const end = isLeftEnd ? placed[0] : placed[horizCount - 1];
    if (end.isCorner) {
      const y = isLeftEnd ? above(end) : below(end);
      ghosts.push({ side, x: centredX(end), y, isBelow: !isLeftEnd, ...ghost });
      extraHeight += Math.max(0, isLeftEnd ? gap - y : y + ghost.height + gap - height);
      continue;
    }
    const growsLeft = isLeftEnd ? layout.leftEndRowParity === 0 : layout.rightEndRowParity === 1;
    const x = growsLeft ? leftOf(end) : rightOf(end);
    ghosts.push({ side, x, y: centredY(end), isBelow: false, ...ghost });
    leftSlot = Math.max(leftSlot, slotFor(-x));
    rightSlot = Math.max(rightSlot, slotFor(x + ghost.width - width));
  }

  const arms = {
    top: placed.slice(horizCount, horizCount + topArmCount),
    bottom: placed.slice(horizCount + topArmCount),
  };
  for (const side of (['top', 'bottom'] as const).filter(isLegal)) {
    const tip = arms[side].at(-1);
    if (!tip) {
      const spinner = placed[spinnerIndex];
      const y = side === 'top' ? above(spinner) : below(spinner);
      ghosts.push({ side, x: centredX(spinner), y, isBelow: side === 'bottom', ...ghost });
      continue;
    }
    const x = arms[side].length % 2 === 0 ? leftOf(tip) : rightOf(tip);
    const y = side === 'top' ? tip.y - ghost.height + px(1) : tip.y + tip.height + px(9);
    ghosts.push({ side, x, y, isBelow: side === 'bottom', ...ghost });
  }

  return {
    leftSlot,
    extW: width + leftSlot + rightSlot,
    extH: height + extraHeight,
    ghosts: ghosts.map((rect) => ({ ...rect, x: rect.x + leftSlot })),
  };
}
