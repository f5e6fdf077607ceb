import { reais } from '../money/reais';
import { ownEndReason, tableStatus } from './bracket';
import { prizeType } from './plan';
import type { Tournament } from './tournament';

function roundProgress(tournament: Tournament) {
  const { entrants, round } = tournament;
  const over = tournament.tablesOf(round).filter(({ match }) => match.stage === 'over').length;
  const left = [...entrants.keys()].filter((id) => tournament.isIn(id));
  return {
    number: round,
    gamesFinished: over,
    gamesInProgress: tournament.tablesOf(round).length - over,
    playersRemaining: left.length,
    playersWaiting: left.filter((id) => tournament.isThrough(id)).length,
  };
}

/** How the tournament stands for one player. Its end is told to those alone who had a part in it. */
export function myResult(tournament: Tournament, playerId: string) {
  const { entrants, plan, removed, round, stage, totalRounds } = tournament;
  const removal = removed.get(playerId);
  if (removal) {
    const { reason, refundCents } = removal;
    const isCancelled = stage === 'cancelled';
    return {
      status: isCancelled ? 'CANCELLED' : 'UNSEATED',
      unseated: !isCancelled,
      reason,
      refundAmount: reais(refundCents),
    };
  }
  const entrant = entrants.get(playerId);
  if (!entrant) return { status: 'NOT_ENROLLED' };
  const { place, prizeCents } = entrant;
  const table = tournament.lastTableOf(playerId);
  return {
    status: place === 1 ? 'FINISHED' : stage === 'enrolling' ? 'OPEN' : 'IN_PROGRESS',
    champion: place === 1,
    eliminated: place !== null && place > 1,
    prizeWon: reais(prizeCents),
    prizeType: prizeType(plan),
    ...(place !== null && { finalPosition: place }),
    totalPlayers: entrants.size,
    advanced: place === null && stage === 'running' && tournament.isThrough(playerId),
    round: round > 0 ? roundProgress(tournament) : null,
    // Who is out learns from it why, also when the others have gone on.
    ...(table &&
      (place !== null || table.round === round) && {
        match: {
          winnerId: table.winner?.includes(playerId) ? playerId : table.winner?.[0],
          status: tableStatus(table.match),
          endReason: ownEndReason(table, playerId, totalRounds),
        },
      }),
  };
}
