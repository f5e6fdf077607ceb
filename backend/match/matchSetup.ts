import type { ActiveGame } from '../../src/services/activeGamePoll';
import type { GamePlayer } from '../../src/table/rules/types';
import type { Clock } from '../clock';
import type { TableLook } from '../cosmetics/tableLook';
import type { Match } from './match';
import type { RoundRules } from './round';

export interface MatchPlayer extends TableLook {
  id: string;
  name: string;
  standing?: Pick<
    GamePlayer,
    'leagueRank' | 'leagueFrameRank' | 'podiumHonors' | 'is_verified_creator' | 'vip'
  >;
  isBot: boolean;
}

export interface MatchRules extends RoundRules {
  targetScore: number;
  /** Of each person, not of each hand. */
  betCents: number;
}

/** A search, an invite: whatever a match is played for. */
export interface MatchOwner {
  /** What tells the match apart from others; the clients of its players are told. */
  marks?: Pick<ActiveGame, 'isPrivate' | 'tournamentId' | 'round'> & { socialChallenge?: boolean };
  /** What the history calls it, where the mode would say too little. */
  title?: string;
  /** What each has paid for the tournament, beforehand. */
  feeCents?: number;
  /** How long its people are called to the table: who has not come by then has lost. Others are awaited for money only. */
  callMs?: number;
  /** Free tournaments bring no club coins for playing. */
  bringsNoCoins?: boolean;
  onBegun?: (match: Match) => void;
  /** The others play on without the player. */
  onForfeit?: (playerId: string, reason: ForfeitReason) => void;
  /** The money is where it belongs, and no player has heard of the end. */
  onEnded?: (match: Match) => void;
}

/** Where the players of a match have met: two who choose each other could deal out wins between them. */
export type MeetingPlace = 'queue' | 'tournament' | 'invite' | 'chat';

export function meetingPlaceOf({ marks }: MatchOwner): MeetingPlace {
  if (marks?.isPrivate) return 'invite';
  if (marks?.socialChallenge) return 'chat';
  return marks?.tournamentId ? 'tournament' : 'queue';
}

/** Or a match that one of two friends gives up would turn a bonus into the other's money. */
export const takesNoBonus = (owner: MatchOwner): boolean => meetingPlaceOf(owner) === 'chat';

export interface MatchSetup {
  /** Else it gets one of its own. */
  id?: string;
  rules: MatchRules;
  owner?: MatchOwner;
  /** In turn order; partners sit opposite each other. */
  players: readonly MatchPlayer[];
  clock: Clock;
  /** Deals. */
  random: () => number;
  /** A factor for the pauses that the match makes by itself. */
  pauses: number;
}

export interface MatchEvents {
  send: (playerId: string, event: string, payload: object) => void;
  /** The player may act: at the start of a turn, and again after a draw. */
  onTurn: (playerId: string) => void;
  /** The player is asked to end the match by agreement. */
  onOffer: (playerId: string) => void;
  onEnd: () => void;
}

/** "NO_SHOW": was called to the table, and did not come. */
export type ForfeitReason = 'PLAYER_LEFT' | 'DISCONNECT_TIMEOUT' | 'AFK_TIMEOUT' | 'NO_SHOW';
