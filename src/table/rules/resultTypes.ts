import type { GamePlayer, Scores, TableRules, Tile, WinAnimationRef } from './types';

export type WinType = 'simples' | 'carroca' | 'lelo' | 'cruzada';

/** A hand still held when the round ended. A duo player has two. */
export interface RevealedHand {
  userId: string;
  team: number;
  seat: number;
  hand: readonly Tile[];
  pips: number;
}

/** How a blocked round was decided. */
export interface BlockedResolution {
  reason:
    'lowest_individual' | 'team_total_tiebreak' | 'doubles_solo_lowest_total' | 'doubles_solo_total_tie';
  /** "tie" when nobody scores. */
  outcome: string;
  minPips: number;
  teamTotals?: Scores;
  minPipUserIds?: readonly string[];
}

/** The result of a round, shown until `presentationEndsAt`. */
export interface RoundBanner {
  mode?: string;
  roundNumber: number;
  /** Null when a blocked round is tied. */
  winnerTeam: number | null;
  winnerId: string | null;
  winType: WinType;
  points: number;
  matchScores: Scores;
  targetScore: number;
  matchOver: boolean;
  matchWinnerTeam: number | null;
  matchWinnerId: string | null;
  /** The round closed without points. */
  neutralOut: boolean;
  blocked: boolean;
  playerPips?: readonly { userId: string; pips: number }[];
  playerHands?: readonly RevealedHand[];
  blockedResolution: BlockedResolution | null;
  winningTile: Tile | null;
  /** Server epoch ms. */
  presentationStartedAt: number;
  presentationEndsAt: number;
  winEventKey: string;
  /** The one that the winner has equipped. */
  winAnimation: WinAnimationRef | null;
}

/** The payload of "game:ended" as sent, and whether the match was between friends. */
export interface GameResult {
  gameId?: string;
  tournamentId?: string | null;
  status?: string;
  mode?: string;
  /** Reais. */
  betAmount?: number;
  prizePerWinner?: number;
  prizePool?: number;
  winnerId?: string | null;
  winnerTeam?: number | null;
  matchWinnerId?: string | null;
  matchScores?: Scores;
  players?: readonly Partial<GamePlayer & { forfeited: boolean }>[];
  endReason?: string;
  /** User id to cents, after an end by agreement. */
  agreementNets?: Record<string, number>;
  refunded?: boolean;
  matchRolloverContributionApplies?: boolean;
  rules?: TableRules;
  isPrivate?: boolean;
  /** One of the two has asked the other to it. */
  socialChallenge?: boolean;
}
