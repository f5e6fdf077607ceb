import { useMemo } from 'react';
import { isDesktopWeb } from '../../../theme/scale';
import { tileKey } from '../../rules/legalPlays';
import type { GamePlayer, Tile } from '../../rules/types';
import type { DragAxis } from '../drag/dragGeometry';
import { desktopLandscapeHandSize } from '../hand/handEstimates';
import { layoutPortraitHand, PORTRAIT_HAND_GAP } from '../hand/portraitHandLayout';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { useTableNow, type TableNow } from '../TableNowProvider';
import { TABLE_TILE_SIZES, type TileBox } from '../../tiles/tableTileSizes';
import { handColumns } from './handColumns';

export interface HeldTile {
  tile: Tile;
  canPlay: boolean;
}

interface HeldHand {
  tiles: readonly HeldTile[];
  hasTurn: boolean;
  /** The viewer's other hand is to play. */
  isResting: boolean;
}

interface HandGrid extends TileBox {
  gap: number;
  tilesPerRow: number;
}

/** One of the viewer's hands as it lies on screen. */
export interface ShownHand extends HeldHand {
  grid: HandGrid;
  /** The way to the board. */
  axis: DragAxis;
}

/** Few tiles leave room between the frames of those that can be played. */
const lyingGap = (tileCount: number): number => (tileCount <= 5 ? 12 : 4);
const TRAY_PADDING = 2;

function readHand({ own, legalMoves }: TableNow, player: GamePlayer | null): HeldHand {
  const isActing = player === own.player;
  const tiles = (player?.hand ?? []).flatMap((tile) =>
    tile ? { tile, canPlay: isActing && legalMoves.has(tileKey(tile)) } : [],
  );
  return { tiles, hasTurn: own.isMyTurn && isActing, isResting: own.isMyTurn && !isActing };
}

const uprightGrid = (screenWidth: number, tileCount: number): HandGrid =>
  layoutPortraitHand(handColumns(screenWidth).hand - 2 * TRAY_PADDING, tileCount, screenWidth);

function lyingGrid(tileCount: number): HandGrid {
  const box = TABLE_TILE_SIZES[desktopLandscapeHandSize(isDesktopWeb, tileCount)];
  return { ...box, gap: isDesktopWeb ? PORTRAIT_HAND_GAP : lyingGap(tileCount), tilesPerRow: tileCount };
}

/** The hand in the dock, and at a duo table the second one at the top. Both have tiles of one size. */
export function useShownHands(): { dock: ShownHand; top: ShownHand | null } {
  const now = useTableNow();
  const { isPortrait, width } = useTableLayout();
  const dock = readHand(now, now.dockPlayer);
  const top = now.topPlayer && readHand(now, now.topPlayer);
  const tileCount = Math.max(dock.tiles.length, top?.tiles.length ?? 0);
  const grid = useMemo(
    () => (isPortrait ? uprightGrid(width, tileCount) : lyingGrid(tileCount)),
    [isPortrait, width, tileCount],
  );
  return { dock: { ...dock, grid, axis: 'up' }, top: top && { ...top, grid, axis: 'down' } };
}
