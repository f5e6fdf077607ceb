import type { Tile } from '../rules/types';

/** The sides of a tile, in px. */
export interface TileSizePreset {
  short: number;
  long: number;
}

export interface PlacedBoardTile {
  /** As drawn: the first count on the left of a lying tile and at the top of a standing one. */
  tile: Tile;
  x: number;
  y: number;
  width: number;
  height: number;
  horizontal: boolean;
  /** Stands between two rows of the line. */
  isCorner?: true;
}

/** The direction of a row: 0 runs to the right, 1 to the left. */
export type RowParity = 0 | 1;

/** Whole px; every tile lies within `width` and `height`. */
export interface BoardLayout {
  /** The line from its left to its right end, then the upper and the lower arm, each from the inside out. */
  placed: PlacedBoardTile[];
  width: number;
  height: number;
  /** How many of `placed` belong to the line. */
  horizCount: number;
  topArmCount: number;
  /** Where the opening tile stands in `placed`. */
  spinnerIndex: number;
  leftEndRowParity: RowParity;
  rightEndRowParity: RowParity;
}

export const isDoubleTile = ([a, b]: Tile): boolean => a === b;

export const scaledTileSides = ({ short, long }: TileSizePreset, scale: number): TileSizePreset => ({
  short: Math.round(short * scale),
  long: Math.round(long * scale),
});

export const tileBox = ({ short, long }: TileSizePreset, horizontal: boolean) =>
  horizontal ? { width: long, height: short } : { width: short, height: long };
