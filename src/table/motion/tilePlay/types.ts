import type { BoardPresentedTile } from '../../board/presentedTiles';
import type { Point, Rect } from '../../board/rects';
import type { TileFxId } from '../../rules/tileFx';
import type { BoardEntry, BoardSide, GamePlayer, Tile } from '../../rules/types';

/** A tile in the air, or one that has landed and stands in for its board tile. Places are px of the flight layer. */
export interface TileFlight {
  id: number;
  /** The round tile key. */
  key: string;
  kind: 'local' | 'remote' | 'return';
  effect?: TileFxId;
  /** Its order of counts decides how the picture is turned. */
  imageTile: Tile;
  /** The size of the picture before it is scaled. */
  baseW: number;
  baseH: number;
  from: Rect;
  to: Rect;
  fromRotation: number;
  toRotation: number;
  fromScale: Point;
  toScale: Point;
  durationMs: number;
  /** How far the way rises above a straight one. */
  lift: number;
  fadeIn: boolean;
  landed: boolean;
  startedAt: number;
}

/** A burst where a tile has come to rest. */
export interface TileImpact {
  /** Of the flight that caused it. */
  id: number;
  effect: TileFxId;
  key: string;
  rect: Rect;
}

/** What the table shows of tiles on their way. Replaced as a whole, as are its sets. */
export interface TilePlayState {
  /** Later ones lie on top. */
  flights: readonly TileFlight[];
  impacts: readonly TileImpact[];
  hiddenBoardKeys: ReadonlySet<string>;
  hiddenHandKeys: ReadonlySet<string>;
  /** The board with the tile that is being played, before the server shows it. */
  previewBoard: readonly BoardEntry[] | null;
  localPending: boolean;
}

export interface LocalPlayInput {
  clientMoveId: string;
  gameId: string;
  roundNumber: number;
  turnCount?: number;
  /** As the hand holds it. */
  tile: Tile;
  side: BoardSide;
  flipped: boolean;
  authoritativeBoard: readonly BoardEntry[];
  /** Where a dragged tile was let go, in the window. */
  originRect: Rect | null;
}

export interface AuthoritativeStateInput {
  prev: {
    id: string;
    roundNumber: number;
    board: readonly BoardEntry[];
    players: readonly GamePlayer[];
    currentPlayerIndex: number;
  } | null;
  next: {
    id: string;
    roundNumber: number;
    turnCount?: number;
    board: readonly BoardEntry[];
    players: readonly GamePlayer[];
  };
  /** The state answers a request for the whole table. */
  resync: boolean;
  table: { isMyTurn: boolean; gameStatus: string };
}

export type TilePlaySyncReason = 'ack-without-state' | 'landed-timeout' | 'mask-timeout' | 'give-up';

type Timer = ReturnType<typeof setTimeout>;

/** The board as it was last drawn. */
export interface PresentedBoard {
  tiles: readonly BoardPresentedTile[];
  /** Its top left corner, seen from the middle of the felt. */
  origin: Point;
}

/** What the tile plays need of the screen. */
export interface TilePlayEnvironment {
  /** Monotonic ms. */
  now: () => number;
  setTimer: (callback: () => void, ms: number) => Timer;
  reducedMotion: () => boolean;
  getBoard: () => PresentedBoard;
  /** Places in the window; null for what is not there. */
  measureOverlayOrigin: () => Point | null;
  measureFeltCenter: () => Point | null;
  measureHandTile: (key: string) => Rect | null;
  measureSeatAnchor: (playerIndex: number) => Point | null;
  playContact: () => void;
  /** The effect that the player has equipped; the own player's without an id. */
  tileEffect: (userId?: string) => TileFxId | undefined;
  requestSync: (reason: TilePlaySyncReason) => void;
}

/** Shows tiles on their way to the board, and brings what it showed into line with the server. */
export interface TilePlayController {
  getState: () => TilePlayState;
  subscribe: (listener: () => void) => () => void;
  isLocalPending: () => boolean;
  /** False while another play of the own player is shown. */
  beginLocal: (input: LocalPlayInput) => boolean;
  ackOk: (clientMoveId: string) => void;
  reject: (clientMoveId: string, options?: { silent?: boolean }) => void;
  rejectPending: () => void;
  /** Whichever play there is, without an id. */
  giveUp: (clientMoveId?: string) => void;
  /** Before the state reaches the screen. */
  onAuthoritativeState: (input: AuthoritativeStateInput) => void;
  clearImpact: (id: number) => void;
  flightArrived: (id: number) => void;
  flightCancelled: (id: number) => void;
  /** After each drawing of the board, before its frame is shown. */
  afterCommit: () => void;
  /** How many ms the result of the round waits for the tiles in the air. */
  settleForRoundEnd: () => number;
  reset: () => void;
  dispose: () => void;
  activate: () => void;
}
