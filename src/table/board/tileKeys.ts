import type { Tile } from '../rules/types';

/** The same for both orders in which a tile can be held. */
export const canonicalTileKey = ([a, b]: Tile): string => `${Math.min(a, b)}-${Math.max(a, b)}`;

/** One physical tile: a set holds each tile once, and the next round deals them anew. */
export const roundTileKey = (gameId: string, roundNumber: number, tile: Tile): string =>
  `${gameId}:${roundNumber}:${canonicalTileKey(tile)}`;
