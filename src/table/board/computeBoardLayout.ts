import type { BoardEntry } from '../rules/types';
import {
  buildSnakeHPerRowCandidates,
  resolveBoardLayoutProfile,
  type BoardLayoutProfile,
} from './boardLayoutProfiles';
import type { BoardLayout, TileSizePreset } from './boardTile';
import { buildFullBoardLayout } from './buildFullBoardLayout';
import { pickBestBoardScale } from './pickBestBoardScale';
import { portraitPartnerReserve, portraitSideReserve, portraitTopHandReserve } from './portraitSeatGeometry';
import type { Point } from './rects';

export interface BoardLayoutInput {
  board: readonly BoardEntry[];
  /** 0 until the felt has been measured. */
  feltWidth: number;
  stableTableHeight: number;
  viewportWidth: number;
  viewportHeight: number;
  is4Player: boolean;
  /** The viewer's second hand lies across the table. */
  hasTopHand?: boolean;
  /** By how much the upright hand dock is higher than 150 px. */
  portraitDockExtraH: number;
  tilePreset: TileSizePreset;
}

/** What the frame keeps free around the board; `horizontal` on each side. */
interface BoardPadding {
  top: number;
  bottom: number;
  horizontal: number;
}

export interface BoardLayoutFit {
  layout: BoardLayout;
  boardScale: number;
  hPerRow: number;
  padding: BoardPadding;
}

const TILE_GAP = 4;
const BOARD_PAD = 16;
const DOCK_HEIGHT = 150;

const isUpright = ({ viewportWidth, viewportHeight }: BoardLayoutInput) => viewportHeight > viewportWidth;

function framePadding(input: BoardLayoutInput, boardScale: number): BoardPadding {
  const { viewportWidth, is4Player, portraitDockExtraH } = input;
  const boardPad = Math.round(BOARD_PAD * boardScale);
  const topReserve = input.hasTopHand ? portraitTopHandReserve : portraitPartnerReserve;
  if (!isUpright(input)) return { top: boardPad + 36, bottom: boardPad + 36, horizontal: boardPad + 32 };
  return {
    top: boardPad + topReserve(viewportWidth),
    bottom: boardPad + DOCK_HEIGHT + portraitDockExtraH,
    horizontal: boardPad + (is4Player ? portraitSideReserve(viewportWidth) - BOARD_PAD : 20),
  };
}

function availableArea(input: BoardLayoutInput, profile: BoardLayoutProfile) {
  const { feltWidth, stableTableHeight, is4Player } = input;
  if (!profile.feltShare) {
    const { top, bottom, horizontal } = framePadding(input, 1);
    return { availW: feltWidth - 2 * horizontal, availH: stableTableHeight - top - bottom };
  }
  const share = is4Player ? profile.feltShare.fourSeats : profile.feltShare.twoSeats;
  return {
    availW: feltWidth * share.width - 36,
    availH: stableTableHeight * share.height - 36,
  };
}

export function computeBoardLayout(input: BoardLayoutInput): BoardLayoutFit {
  const { board, viewportWidth, viewportHeight, tilePreset } = input;
  const profile = resolveBoardLayoutProfile(viewportWidth, viewportHeight);
  const { spinnerRowParity, preferVerticalSerpentine } = profile;
  const layoutAt = (hPerRow: number, scale: number) =>
    buildFullBoardLayout(board, { hPerRow, spinnerRowParity, tilePreset, gap: TILE_GAP, scale });

  const hPerRowCandidates = buildSnakeHPerRowCandidates(profile);
  const { availW, availH } = availableArea(input, profile);
  const { hPerRow, boardScale } =
    availW > 0 && availH > 0
      ? pickBestBoardScale({
          hPerRowCandidates,
          measureAtScale1: (count) => layoutAt(count, 1),
          availW,
          availH,
          preferVerticalSerpentine,
        })
      : { hPerRow: hPerRowCandidates[Math.floor(hPerRowCandidates.length / 2)], boardScale: 1 };

  return {
    layout: layoutAt(hPerRow, boardScale),
    boardScale,
    hPerRow,
    padding: framePadding(input, boardScale),
  };
}

/** The board's top left corner, seen from the middle of the felt. */
export const boardOriginFromFeltCenter = ({
  frameWidth,
  frameHeight,
  padding: { top, bottom },
}: {
  frameWidth: number;
  frameHeight: number;
  padding: BoardPadding;
}): Point => ({ x: -frameWidth / 2, y: top - (frameHeight + top + bottom) / 2 });
