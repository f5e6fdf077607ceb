import { useMemo } from 'react';
import { useGameStore } from '../../../store/game.store';
import { computeBoardGhostGeometry, type BoardGhostRect } from '../../board/boardGhosts';
import { boardOriginFromFeltCenter, computeBoardLayout } from '../../board/computeBoardLayout';
import { buildPresentedTiles, type BoardPresentedTile } from '../../board/presentedTiles';
import type { Point } from '../../board/rects';
import { tileKey } from '../../rules/legalPlays';
import type { BoardEntry, Tile } from '../../rules/types';
import { useGameTableState, useTilePlayState } from '../../session/GameTableProvider';
import { useTileDragState } from '../drag/TileDragProvider';
import { useBoardRoom, useTableLayout } from '../layout/TableLayoutProvider';
import { useTableNow } from '../TableNowProvider';
import { TABLE_TILE_SIZES } from '../../tiles/tableTileSizes';
import { resolveActivePlayTile } from './feltRules';

const PRESET = TABLE_TILE_SIZES.board;
/** Between a place for a tile and the rim of the table. */
const FELT_MARGIN = 8;

/** The tile that the player holds in the air or has chosen, while it can be played. */
function useActivePlayTile(): Tile | null {
  const { isMyTurn } = useTableNow().own;
  const isMoving = useGameTableState((state) => state.isMoving);
  const selected = useGameStore(({ selectedTile }) => selectedTile?.tile ?? null);
  const dragged = useTileDragState(({ session }) => session?.tile ?? null);
  return resolveActivePlayTile({ isMyTurn, isMoving, selected, dragged });
}

interface TableBoardView {
  tiles: readonly BoardPresentedTile[];
  /** The corner of the first tile that was played, and its key. */
  opening: Point & { key: string };
  /** Where the board begins, seen from the middle of the felt. */
  origin: Point;
  width: number;
  height: number;
  ghosts: readonly BoardGhostRect[];
  scale: number;
}

const NOTHING_PLAYED: readonly BoardEntry[] = [];
const NO_OPENING = { key: '', rect: { x: 0, y: 0 } };

/** Where each played tile lies, and where the player's next one may go. */
export function useTableBoard(): TableBoardView {
  const { game, legalMoves, isFourPlayer, duo } = useTableNow();
  const { width, height } = useTableLayout();
  const { isMeasured, feltWidth, tableHeight, dockExtraHeight } = useBoardRoom();
  const { id: gameId, roundNumber } = game;
  const played = useTilePlayState(({ previewBoard }) => previewBoard) ?? game.board;
  const board = isMeasured ? played : NOTHING_PLAYED;
  const hasTopHand = duo !== null;
  const activeTile = useActivePlayTile();

  const fit = useMemo(
    () =>
      computeBoardLayout({
        board,
        feltWidth,
        stableTableHeight: tableHeight,
        viewportWidth: width,
        viewportHeight: height,
        is4Player: isFourPlayer,
        hasTopHand,
        portraitDockExtraH: dockExtraHeight,
        tilePreset: PRESET,
      }),
    [board, feltWidth, tableHeight, width, height, isFourPlayer, hasTopHand, dockExtraHeight],
  );
  const { layout, boardScale, padding } = fit;

  return useMemo(() => {
    const { leftSlot, extW, extH, ghosts } = computeBoardGhostGeometry({
      layout,
      preset: PRESET,
      boardScale,
      activeGhostTile: activeTile,
      plays: (activeTile && legalMoves.get(tileKey(activeTile))) ?? [],
      sideRoom: Math.max(0, (feltWidth - layout.width) / 2 - FELT_MARGIN),
    });
    const tiles = buildPresentedTiles({ gameId, roundNumber, board, layout, leftSlot });
    const { key, rect } = tiles[layout.spinnerIndex] ?? NO_OPENING;
    return {
      tiles,
      opening: { key, x: rect.x, y: rect.y },
      origin: boardOriginFromFeltCenter({ frameWidth: extW, frameHeight: extH, padding }),
      width: extW,
      height: extH,
      ghosts,
      scale: boardScale,
    };
  }, [gameId, roundNumber, board, layout, boardScale, padding, feltWidth, activeTile, legalMoves]);
}
