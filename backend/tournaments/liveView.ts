import type { Match } from '../match/match';
import { teamOfSeat } from '../match/round';
import { tableStatus } from './bracket';
import type { Tournament } from './tournament';

const winnerIdOf = (match: Match): string | null => match.winners().at(0)?.id ?? null;

/** The tables of the round, always in the same order: their places are their numbers. */
export const liveView = (tournament: Tournament) => ({
  currentRound: tournament.round,
  tables: tournament.tablesOf(tournament.round).map(({ match }) => ({
    gameId: match.id,
    status: tableStatus(match),
    players: match
      .people()
      .map(({ id, name, avatarUrl }) => ({ userId: id, name, avatar: avatarUrl, team: match.teamOf(id) })),
    scores: match.scores,
    winnerTeam: match.winnerTeam,
    winnerId: winnerIdOf(match),
    handNumber: match.roundNumber,
    targetScore: match.rules.targetScore,
    spectatable: match.hasBegun,
  })),
});

/** A table for those who only watch: of hands no more than how many tiles they hold. */
export function spectatorView(match: Match, tournamentRound: number) {
  const { absences, forfeits, round, rules, seats, stage, turnClock } = match;
  const isPlaying = stage === 'playing';
  return {
    gameId: match.id,
    serverNow: match.now(),
    status: tableStatus(match),
    round: tournamentRound,
    seats: seats.map(({ id, name, avatarUrl }, seat) => ({
      userId: id,
      seat,
      name,
      avatar: avatarUrl,
      team: teamOfSeat(rules.mode, seat),
      handCount: round.hands[seat].length,
      connected: !absences.has(id),
      out: forfeits.has(id),
    })),
    scores: match.scores,
    winnerTeam: match.winnerTeam,
    winnerId: winnerIdOf(match),
    targetScore: rules.targetScore,
    handNumber: match.roundNumber,
    boneyardCount: rules.canDraw ? round.boneyard.length : 0,
    board: match.hasBegun ? round.board : [],
    currentSeat: isPlaying ? round.turn : null,
    turnDeadlineAt: isPlaying ? turnClock.deadlineAt : null,
  };
}
