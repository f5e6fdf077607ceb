import { asFinite, asRecord, asText } from '../../utils/readFields';
import { asAmount } from '../../store/tournamentRecord';

export interface TournamentRoundProgress {
  /** From 1. */
  number: number;
  /** Tables of the round. */
  gamesFinished: number;
  gamesInProgress: number;
  playersRemaining: number;
  /** Those who have won their table and wait for the next round. */
  playersWaiting: number;
}

/** How a tournament stands for the signed-in player. */
export interface TournamentMyResult {
  /** "IN_PROGRESS", "FINISHED", "CANCELLED" or another one, which says nothing. */
  status: string;
  champion: boolean;
  eliminated: boolean;
  /** Taken out of the tournament, for a `reason`. */
  unseated: boolean;
  reason?: string;
  /** Reais. */
  refundAmount: number;
  prizeWon: number;
  /** The prize has to be played before it can be withdrawn. */
  isBonus: boolean;
  finalPosition?: number;
  totalPlayers?: number;
  /** Has won the table of this round. */
  advanced: boolean;
  round: TournamentRoundProgress | null;
  /** The player's table of this round. */
  match: { winnerId: string; status: string; endReason?: string } | null;
}

function readRound(value: unknown): TournamentRoundProgress | null {
  const round = asRecord(value);
  const number = asAmount(round.number);
  if (number < 1) return null;
  return {
    number,
    gamesFinished: asAmount(round.gamesFinished),
    gamesInProgress: asAmount(round.gamesInProgress),
    playersRemaining: asAmount(round.playersRemaining),
    playersWaiting: asAmount(round.playersWaiting),
  };
}

export function readTournamentMyResult(reply: unknown): TournamentMyResult {
  const result = asRecord(reply);
  const match = asRecord(result.match);
  return {
    status: asText(result.status) ?? '',
    champion: result.champion === true,
    eliminated: result.eliminated === true,
    unseated: result.unseated === true,
    reason: asText(result.reason) || undefined,
    refundAmount: asAmount(result.refundAmount),
    prizeWon: asAmount(result.prizeWon),
    isBonus: result.prizeType === 'BONUS',
    finalPosition: asFinite(result.finalPosition),
    totalPlayers: asFinite(result.totalPlayers),
    advanced: result.advanced === true,
    round: readRound(result.round),
    match: result.match
      ? {
          winnerId: String(match.winnerId ?? ''),
          status: asText(match.status) ?? '',
          endReason: asText(match.endReason) || undefined,
        }
      : null,
  };
}
