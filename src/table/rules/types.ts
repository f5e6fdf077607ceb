import type { PodiumHonor } from '../../theme/player/podiumHonors';
import type { LeagueRank } from '../../utils/leagueRanks';
import type { TileFxId } from './tileFx';

/** Pip counts 0 to 6. The order in which a tile is held decides how it is turned when played. */
export type Tile = readonly [number, number];

/** A hand as a viewer sees it: null for a tile that the viewer may not see. */
export type Hand = readonly (Tile | null)[];

/** The ends of the line; "top" and "bottom" are the cross arms of a "CRUZADA" table. */
export type BoardSide = 'left' | 'right' | 'top' | 'bottom';

/** One played tile as its player held it. The first entry opens both ends. */
export interface BoardEntry {
  tile: Tile;
  side: BoardSide;
  flipped: boolean;
}

export interface LegalPlay {
  side: BoardSide;
  flipped: boolean;
}

export interface SelectedTile {
  tile: Tile;
  handIndex: number;
}

/** "OUT" and "AUTO_NEUTRAL" both mark a seat whose player has left the match. */
export type SeatController = 'OUT' | 'AUTO_NEUTRAL';

export type TurnClockPhase = 'turn' | 'reserve';

export interface TableRules {
  mode?: string;
  canDraw?: boolean;
  /** Roster of a free-for-all: 2, 3 or 4. */
  playerCount?: number;
  targetScore?: number;
}

export interface MatchTimeClock {
  version: 1;
  timeReserveSecondsPerMatch: number;
  turnTimeoutSeconds: number;
}

/** The winner's own animation of a won round. */
export interface WinAnimationRef {
  cosmeticId: string;
  versionId: string;
  sha256: string;
  animationProfile: 'BATIDA_V1' | 'BATIDA_V2';
  durationMs: number;
  posterFrame: number;
  format: 'lottie';
}

export interface GamePlayer {
  userId: string;
  name?: string;
  avatarUrl?: string;
  leagueRank: LeagueRank | null;
  leagueFrameRank: LeagueRank | null;
  seat: number;
  team: number;
  hand: Hand;
  isBot: boolean;
  connected: boolean;
  title?: string;
  badge?: string;
  nameGlow?: string;
  tilePlacementFx?: TileFxId;
  podiumHonors: PodiumHonor[];
  vip: boolean;
  is_verified_creator?: true;
  controller?: SeatController;
  forfeitReason?: string;
  timeReserveMsRemaining?: number;
  /** Which of a duo player's two hands this seat holds. */
  handSlot?: 1 | 2;
  winAnimation?: WinAnimationRef;
}

/** Team number to points. */
export type Scores = Record<string, number>;

/** The table as every part of the app reads it, built anew from each snapshot. */
export interface GameState {
  id: string;
  mode: string;
  variant: string;
  players: GamePlayer[];
  board: BoardEntry[];
  /** -1: to be worked out from the board. */
  leftOpen: number;
  rightOpen: number;
  topOpen?: number;
  bottomOpen?: number;
  currentPlayerIndex: number;
  turnCount: number;
  /** "playing", "waiting", "finished", or whatever the server adds. */
  status: string;
  /** Server epoch ms, as is the deadline. */
  turnStartedAt?: number;
  turnDeadlineAt?: number;
  turnClockPhase?: TurnClockPhase;
  matchTimeClock?: MatchTimeClock;
  /** Only its length counts. */
  boneyard: readonly unknown[];
  firstPlayMade: boolean;
  requiredFirstTile?: Tile;
  matchScores: Scores;
  roundNumber: number;
  targetScore: number;
  matchWinnerTeam?: number;
  matchWinnerId?: string;
  winnerId?: string;
  winnerTeam?: number;
  rules?: TableRules;
  /** The roster of a free-for-all does not add up. */
  needsResync?: boolean;
}

/** The payload of "game:state". Every field is optional and has yet to be checked. */
export type GameSnapshot = Partial<Record<string, unknown>>;
