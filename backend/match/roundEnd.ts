import type { RoundBanner } from '../../src/table/rules/resultTypes';
import { settings } from '../settings';
import type { Match } from './match';
import { pipsOf, teamOfSeat, type RoundResult } from './round';

export function roundPauseMs({ block }: RoundResult, isMatchOver: boolean): number {
  const { won, blocked, lastWon, lastBlocked } = settings.roundResultMs;
  if (isMatchOver) return block ? lastBlocked : lastWon;
  return block ? blocked : won;
}

/** What "game:round_ended" tells. The hands that are left lie open now. */
export function roundEnd(match: Match, result: RoundResult, pauseMs: number): Partial<RoundBanner> {
  const { id, seq, rules, seats, scores, round, roundNumber, winnerTeam } = match;
  const { seat, team, points, winType, block } = result;
  const { mode, targetScore } = rules;
  const playerHands = round.hands.flatMap((hand, held) =>
    hand.length > 0
      ? { userId: seats[held].id, team: teamOfSeat(mode, held), seat: held, hand, pips: pipsOf(hand) }
      : [],
  );
  const winnerId = seat === null ? null : seats[seat].id;
  const startedAt = match.now();
  const named = { gameId: id, seq, mode, roundNumber, targetScore };
  return {
    ...named,
    winnerTeam: team,
    winnerId,
    winType,
    points,
    matchScores: scores,
    matchOver: winnerTeam !== null,
    matchWinnerTeam: winnerTeam,
    matchWinnerId: mode === 'FFA_4P' && winnerTeam !== null ? winnerId : null,
    blocked: block !== null,
    playerHands,
    playerPips: playerHands.map(({ userId, pips }) => ({ userId, pips })),
    blockedResolution: block && {
      reason: block.reason,
      outcome: block.outcome,
      minPips: block.minPips,
      teamTotals: block.teamTotals,
      minPipUserIds: block.lowestSeats.map((lowest) => seats[lowest].id),
    },
    presentationStartedAt: startedAt,
    presentationEndsAt: startedAt + pauseMs,
    winEventKey: `${id}:${roundNumber}`,
    ...(seat !== null && !block && { winAnimation: seats[seat].winAnimation }),
  };
}
