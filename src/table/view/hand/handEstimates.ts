import type { TableTileSize } from '../../tiles/tableTileSizes';

const MANY_TILES = 8;

/** Of the lying hand; `tileCount` is that of the viewer's fullest hand. */
export const desktopLandscapeHandSize = (isDesktopWeb: boolean, tileCount: number): TableTileSize =>
  isDesktopWeb && tileCount >= MANY_TILES ? 'sm' : 'hand';
