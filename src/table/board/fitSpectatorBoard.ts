import type { BoardEntry } from '../rules/types';
import { scaledTileSides, type BoardLayout, type RowParity, type TileSizePreset } from './boardTile';
import { buildFullBoardLayout } from './buildFullBoardLayout';
import { pickBestBoardScale } from './pickBestBoardScale';

const TILE: TileSizePreset = { short: 22, long: 40 };
const TILE_GAP = 2;
const MAX_SCALE = 1.5;
/** A board on less than that cannot be read. */
const LEAST_SIDE = 40;

const UPRIGHT = { hPerRowCandidates: [4, 5, 6, 7, 8, 9], spinnerRowParity: 1 };
const LYING = { hPerRowCandidates: [6, 7, 8, 9, 10, 11, 12], spinnerRowParity: 0 };

export interface SpectatorBoard extends Pick<BoardLayout, 'placed' | 'width' | 'height'> {
  sides: TileSizePreset;
}

/** The board for who only watches, as large as the area between the seats lets it be. Null without tiles or room. */
export function fitSpectatorBoard(
  board: readonly BoardEntry[],
  { width: availW, height: availH }: { width: number; height: number },
): SpectatorBoard | null {
  if (board.length === 0 || availW < LEAST_SIDE || availH < LEAST_SIDE) return null;
  const { hPerRowCandidates, spinnerRowParity } = availH > availW ? UPRIGHT : LYING;
  const layoutAt = (hPerRow: number, scale: number) =>
    buildFullBoardLayout(board, {
      hPerRow,
      spinnerRowParity: spinnerRowParity as RowParity,
      tilePreset: TILE,
      gap: TILE_GAP,
      scale,
    });
  const { hPerRow, boardScale } = pickBestBoardScale({
    hPerRowCandidates,
    measureAtScale1: (count) => layoutAt(count, 1),
    availW,
    availH,
    preferVerticalSerpentine: true,
    maxScale: MAX_SCALE,
  });
  const { placed, width, height } = layoutAt(hPerRow, boardScale);
  return { placed, width, height, sides: scaledTileSides(TILE, boardScale) };
}
