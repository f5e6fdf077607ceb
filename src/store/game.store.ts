import { create } from 'zustand';
import type { GameResult, RoundBanner } from '../table/rules/resultTypes';
import type { GameState, SelectedTile } from '../table/rules/types';
import type { GameMode } from '../utils/gameModes';

/** "found" from the proposal until the player is at the table or free again. */
export type QueueStatus = 'idle' | 'queuing' | 'found';

export interface QueueParams {
  mode: GameMode;
  /** Reais; 0 for free play. */
  betAmount: number;
  allowPieceDraw?: boolean;
}

/** The confirmation step before a match. */
export interface MatchProposal {
  gameId: string;
  /** Reais. */
  betAmount: number;
  mode?: GameMode;
  /** ISO time by which the player must answer. */
  deadlineAt?: string;
  requiresDeviceAdmission: boolean;
  privateInvite: boolean;
  acceptedUserIds?: string[];
  socialChallenge?: boolean;
  playerCount?: number;
}

interface HeldGame {
  currentGame: GameState | null;
  queueStatus: QueueStatus;
  matchProposal: MatchProposal | null;
  selectedTile: SelectedTile | null;
  roundBanner: RoundBanner | null;
  gameResult: GameResult | null;
}

/** What outlives the table. */
interface HeldBeyond {
  /** So that play again knows the last stake. */
  lastQueue: QueueParams | null;
  /** Server time minus device time. */
  serverOffsetMs: number;
}

interface GameActions {
  setGame: (game: GameState | null) => void;
  setServerOffsetMs: (offset: number) => void;
  setQueueStatus: (status: QueueStatus) => void;
  setMatchProposal: (proposal: MatchProposal | null) => void;
  setLastQueue: (queue: QueueParams | null) => void;
  setSelectedTile: (tile: SelectedTile | null) => void;
  setRoundBanner: (banner: RoundBanner | null) => void;
  setGameResult: (result: GameResult | null) => void;
  clearGame: () => void;
}

const NO_GAME: HeldGame = {
  currentGame: null,
  queueStatus: 'idle',
  matchProposal: null,
  selectedTile: null,
  roundBanner: null,
  gameResult: null,
};

export const useGameStore = create<HeldGame & HeldBeyond & GameActions>((set) => ({
  ...NO_GAME,
  lastQueue: null,
  serverOffsetMs: 0,
  setGame: (currentGame) => set({ currentGame }),
  setServerOffsetMs: (serverOffsetMs) => set({ serverOffsetMs }),
  setQueueStatus: (queueStatus) => set({ queueStatus }),
  setMatchProposal: (matchProposal) => set({ matchProposal }),
  setLastQueue: (lastQueue) => set({ lastQueue }),
  setSelectedTile: (selectedTile) => set({ selectedTile }),
  setRoundBanner: (roundBanner) => set({ roundBanner }),
  setGameResult: (gameResult) => set({ gameResult }),
  clearGame: () => set(NO_GAME),
}));
