import { isFfaMode } from '../../utils/gameModes';
import { resolveFfaMatchWin } from './ffaStandings';
import type { GameResult } from './resultTypes';
import type { GamePlayer } from './types';

/** Whether the viewer won; null while no winner is known. */
export function resolveMatchWin(
  result: GameResult | null | undefined,
  viewerId: string,
  fallbackPlayers: readonly GamePlayer[] = [],
): boolean | null {
  if (!result) return null;
  if (isFfaMode(result.mode)) return resolveFfaMatchWin(result, viewerId);

  const { winnerTeam, winnerId, players = [] } = result;
  const team = viewerId && [...players, ...fallbackPlayers].find(({ userId }) => userId === viewerId)?.team;
  if (typeof winnerTeam === 'number' && typeof team === 'number') return team === winnerTeam;
  return winnerId ? winnerId === viewerId : null;
}
