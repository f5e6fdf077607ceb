import { createStore, type StoreApi } from 'zustand';
import type { MomentPhase } from '../../social/momentsApi';
import type { RoundPhase } from '../motion/roundPacing';

/** User id to the device's epoch ms at which that player's grace ends. */
export type DisconnectDeadlines = Readonly<Record<string, number>>;

/** What the views show of the session with one table. The table itself is the game store's `currentGame`. */
export interface GameTableState {
  /** A join, or a lost connection, waits for its first state. */
  awaitingState: boolean;
  /** A state could not be applied. */
  tableStateError: boolean;
  connectionLost: boolean;
  sessionExpired: boolean;
  /** A passing text fades by itself; any other stays until the connection works again. */
  error: { text: string; isPassing: boolean } | null;
  notice: string | null;
  /** What has happened last, for who cannot see it. The same words can be news again. */
  news: { id: number; text: string } | null;
  /** The device's epoch ms until which the other players of a paid table may enter; null when none is awaited. */
  entryWaitEndsAt: number | null;
  /** Why the match did not begin. */
  cancelNotice: string | null;
  /** After that the server searches on for the player. */
  isRequeued: boolean;
  ownDisconnectDeadline: number | null;
  opponentDisconnectDeadlines: DisconnectDeadlines;
  /** Seconds left on the clock of the turn, whoever has it. */
  turnSeconds: number;
  /** The device's epoch ms at which that clock runs out. */
  turnEndsAt: number | null;
  /** Tiles of a new hand while it is shown one by one, else 0. */
  dealTileCount: number;
  /** A move is on its way to the server, or not yet to be seen on the board. */
  isMoving: boolean;
  canDrawAgain: boolean;
  /** The last tiles of a round are landing, and its result waits for them. */
  isSettling: boolean;
  roundPhase: RoundPhase | null;
  resultOpen: boolean;
  /** The result steps aside, so that the player can look at the table. */
  viewingBoard: boolean;
  /** What the club gave back of the service rate. */
  rebateNotice: string | null;
  leaveConfirmOpen: boolean;
  settingsOpen: boolean;
  /** The player's saved pictures lie over the table. */
  momentsOpen: boolean;
  /** Undefined where the player has none; known a moment after the table. */
  openMoments?: () => void;
  /** Takes a picture of the table. Undefined where none can be taken. */
  saveMoment?: () => void;
  /** What is being taken a picture of: some things are drawn only for it, others only for the player. */
  capturing: MomentPhase | null;
  matchOverNoticeOpen: boolean;
  ffaLeftNoticeOpen: boolean;
  /** The player has asked to play again, and no game is found yet. */
  isSearching: boolean;
  /** A confirmed e-mail is missing for it. */
  emailGateOpen: boolean;
  /** The words with which a pause is suggested before it; null when none is. */
  pauseSuggestion: string | null;
}

export type GameTableStore = StoreApi<GameTableState>;

export const createGameTableStore = (start: Partial<GameTableState>): GameTableStore =>
  createStore<GameTableState>(() => ({
    awaitingState: true,
    tableStateError: false,
    connectionLost: false,
    sessionExpired: false,
    error: null,
    notice: null,
    news: null,
    entryWaitEndsAt: null,
    cancelNotice: null,
    isRequeued: false,
    ownDisconnectDeadline: null,
    opponentDisconnectDeadlines: {},
    turnSeconds: 0,
    turnEndsAt: null,
    dealTileCount: 0,
    isMoving: false,
    canDrawAgain: true,
    isSettling: false,
    roundPhase: null,
    resultOpen: false,
    viewingBoard: false,
    rebateNotice: null,
    leaveConfirmOpen: false,
    settingsOpen: false,
    momentsOpen: false,
    capturing: null,
    matchOverNoticeOpen: false,
    ffaLeftNoticeOpen: false,
    isSearching: false,
    emailGateOpen: false,
    pauseSuggestion: null,
    ...start,
  }));
