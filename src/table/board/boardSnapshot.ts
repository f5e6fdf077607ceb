import type { BoardEntry, Tile } from '../rules/types';
import type { BoardLayout } from './boardTile';
import type { BoardPadding } from './computeBoardLayout';
import type { Rect } from './rects';
import { canonicalTileKey, roundTileKey } from './tileKeys';
import { dominoImageRotationDeg } from './tileRotation';

/** A tile as the board view draws it. */
export interface BoardPresentedTile {
  key: string;
  /** Its place in the board in play order. */
  boardIndex: number;
  displayTile: Tile;
  horizontal: boolean;
  rect: Rect;
  rotationDeg: number;
}

interface BoardSnapshotInput {
  board: readonly BoardEntry[];
  tiles: readonly BoardPresentedTile[];
  frameWidth: number;
  frameHeight: number;
  boardScale: number;
  hPerRow: number;
  padding: BoardPadding;
}

export interface BoardSnapshot extends BoardSnapshotInput {
  /** Changes whenever a tile is drawn elsewhere, or the board itself. */
  signature: string;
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
  return layout.placed.map(({ tile, horizontal, x, y, width, height }) => ({
    key: roundTileKey(gameId, roundNumber, tile),
    boardIndex: indexes.get(canonicalTileKey(tile)) ?? -1,
    displayTile: tile,
    horizontal,
    rect: { x: x + leftSlot, y, width, height },
    rotationDeg: dominoImageRotationDeg(tile, horizontal),
  }));
}

export function buildBoardSnapshot(input: BoardSnapshotInput): BoardSnapshot {
  const { tiles, frameWidth, frameHeight, boardScale, hPerRow, padding } = input;
  const frame = [
    frameWidth,
    frameHeight,
    boardScale,
    hPerRow,
    padding.top,
    padding.bottom,
    padding.horizontal,
  ];
  const drawn = tiles.map(
    ({ key, rect, rotationDeg }) =>
      `${key}@${[rect.x, rect.y, rect.width, rect.height, rotationDeg].join(',')}`,
  );
  return { ...input, signature: [...frame, drawn.join('|')].join(';') };
}

export const findPresentedTile = (snapshot: BoardSnapshot | null, key: string): BoardPresentedTile | null =>
  snapshot?.tiles.find((tile) => tile.key === key) ?? null;
