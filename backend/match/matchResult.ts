import type { GameResult } from '../../src/table/rules/resultTypes';
import { prizesOf } from '../money/stakes';
import type { Match } from './match';
import { reais } from '../money/reais';

/** A match that ends early counts for nothing before this score, or it would be enough to sit down and leave. */
export const COUNTS_FROM_SCORE = 3;

/** How a match ended, and the name that clients have for it. */
const STATUSES = {
  played: 'FINISHED',
  agreement: 'FINISHED',
  walkover: 'ABANDONED',
  cancelled: 'CANCELLED',
} as const;

export type MatchEnding = keyof typeof STATUSES;

export function endingOf({ winnerTeam, scores, rules, agreedShares }: Match): MatchEnding {
  if (agreedShares) return 'agreement';
  if (winnerTeam === null) return 'cancelled';
  return scores[winnerTeam] >= rules.targetScore ? 'played' : 'walkover';
}

/** Whether it brings a bonus closer to its release. */
export function matchCounts(match: Match): boolean {
  const { winnerTeam, scores } = match;
  return winnerTeam !== null && (endingOf(match) === 'played' || scores[winnerTeam] >= COUNTS_FROM_SCORE);
}

/** What "game:ended" tells one of the players. */
export function matchResult(match: Match, viewerId: string): GameResult {
  const { id, rules, owner, scores, forfeits, winnerTeam, agreedShares } = match;
  const { mode, canDraw, targetScore, betCents } = rules;
  const people = match.people();
  const winners = match.winners();
  const prizes = prizesOf(betCents, people.length, winners.length);
  const status = STATUSES[endingOf(match)];
  const winnerId = winners[0]?.id ?? null;
  // In a free-for-all several can have left, each in another way.
  const [lastForfeit] = mode === 'FFA_4P' ? [] : forfeits.values();
  return {
    gameId: id,
    tournamentId: null,
    ...owner.marks,
    status,
    mode,
    rules: { mode, canDraw, playerCount: people.length, targetScore },
    betAmount: reais(betCents),
    prizePool: reais(prizes.poolCents),
    prizePerWinner: reais(prizes.centsPerWinner),
    winnerTeam,
    winnerId,
    matchWinnerId: mode === 'FFA_4P' ? winnerId : null,
    matchScores: scores,
    players: people.map(({ id: userId, name, avatarUrl, isBot }) => ({
      userId,
      name,
      avatarUrl,
      isBot,
      team: match.teamOf(userId),
      seat: match.seats.findIndex((seated) => seated.id === userId),
      forfeited: forfeits.has(userId),
    })),
    endReason: agreedShares ? 'MUTUAL_AGREEMENT' : (forfeits.get(viewerId) ?? lastForfeit),
    ...(agreedShares && { agreementNets: agreedShares }),
    refunded: status === 'CANCELLED',
    matchRolloverContributionApplies: matchCounts(match),
  };
}
