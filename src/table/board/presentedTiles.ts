import { orientedPips } from '../rules/legalPlays';
import type { BoardEntry, Tile } from '../rules/types';
import type { BoardLayout } from './boardTile';
import type { Rect } from './rects';
import { canonicalTileKey, roundTileKey } from './tileKeys';
import { dominoImageRotationDeg } from './tileRotation';

/** A tile as the board view draws it. */
export interface BoardPresentedTile {
  key: string;
  /** Its place in the board in play order. */
  boardIndex: number;
  displayTile: Tile;
  /** The line passes it from the second count to the first. */
  isReversed: boolean;
  horizontal: boolean;
  rect: Rect;
  rotationDeg: number;
}

export function buildPresentedTiles({
  gameId,
  roundNumber,
  board,
  layout,
  leftSlot,
}: {
  gameId: string;
  roundNumber: number;
  board: readonly BoardEntry[];
  layout: BoardLayout;
  leftSlot: number;
}): BoardPresentedTile[] {
  const indexes = new Map(board.map(({ tile }, index) => [canonicalTileKey(tile), index]));
  return layout.placed.map(({ tile, horizontal, x, y, width, height }) => {
    const boardIndex = indexes.get(canonicalTileKey(tile)) ?? -1;
    return {
      key: roundTileKey(gameId, roundNumber, tile),
      boardIndex,
      displayTile: tile,
      isReversed: orientedPips(board[boardIndex])[0] !== tile[0],
      horizontal,
      rect: { x: x + leftSlot, y, width, height },
      rotationDeg: dominoImageRotationDeg(tile, horizontal),
    };
  });
}
