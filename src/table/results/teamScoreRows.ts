import type { GameResult } from '../rules/resultTypes';
import type { GamePlayer } from '../rules/types';

export interface TeamScoreRow {
  team: number;
  label: string;
  score: number;
  winner: boolean;
  mine: boolean;
}

/** One row a team, the viewer's first. */
export function teamScoreRows(
  result: GameResult,
  fallbackPlayers: readonly GamePlayer[],
  nameForUser: (userId: string) => string,
  viewerId: string,
): TeamScoreRow[] {
  const { matchScores, winnerTeam } = result;
  const teams = new Map<number, string[]>();
  for (const { team, userId = '' } of result.players?.length ? result.players : fallbackPlayers) {
    if (team !== undefined) teams.set(team, [...(teams.get(team) ?? []), userId]);
  }
  if (!matchScores || teams.size < 2) return [];

  const isViewer = (userId: string) => viewerId !== '' && userId === viewerId;
  const winnerId = result.matchWinnerId ?? result.winnerId ?? '';
  return [...teams]
    .map(([team, userIds]) => ({
      team,
      // Whoever holds two hands sits at two seats.
      label: [...new Set(userIds)]
        .sort((a, b) => Number(isViewer(b)) - Number(isViewer(a)))
        .map((userId) => (isViewer(userId) ? 'Você' : nameForUser(userId)))
        .join(' & '),
      score: matchScores[team] ?? 0,
      winner: winnerTeam ? winnerTeam === team : userIds.includes(winnerId),
      mine: userIds.some(isViewer),
    }))
    .sort((a, b) => Number(b.mine) - Number(a.mine) || a.team - b.team);
}
