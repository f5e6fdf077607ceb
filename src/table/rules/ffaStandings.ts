import type { GameResult } from './resultTypes';
import type { GamePlayer, SeatController } from './types';

export interface FfaResultRow {
  userId: string;
  label: string;
  score: number;
  winner: boolean;
  left: boolean;
  seat: number;
}

/** The player of this seat has left the match. */
export const ffaSeatLeft = (controller: unknown): controller is SeatController =>
  controller === 'OUT' || controller === 'AUTO_NEUTRAL';

export function ffaSeatScoreText(score: number, targetScore: number, left = false): string {
  if (left) return 'Saiu';
  return `${Number.isFinite(score) ? Math.max(0, Math.floor(score)) : 0}/${targetScore}`;
}

const winnerOf = ({ matchWinnerId, winnerId }: GameResult): string => matchWinnerId || winnerId || '';

/** Null while nobody is known to have won. */
export function resolveFfaMatchWin(result: GameResult, ownUserId: string): boolean | null {
  const winner = winnerOf(result);
  return winner ? winner === ownUserId : null;
}

/** The winner first, then by points, then by seat. */
export function ffaResultRows(
  result: GameResult,
  fallbackPlayers: readonly GamePlayer[],
  nameForUser: (userId: string) => string,
  ownUserId: string,
): FfaResultRow[] {
  const winner = winnerOf(result);
  const players: NonNullable<GameResult['players']> = result.players?.length
    ? result.players
    : fallbackPlayers;
  return players
    .map(({ userId = '', forfeited, ...player }) => {
      const seat = player.seat ?? (player.team ?? 1) - 1;
      const team = player.team ?? seat + 1;
      return {
        userId,
        label: userId && userId === ownUserId ? 'Você' : nameForUser(userId),
        score: result.matchScores?.[team] ?? 0,
        winner: winner !== '' && winner === userId,
        left: forfeited === true,
        seat,
      };
    })
    .sort((a, b) => Number(b.winner) - Number(a.winner) || b.score - a.score || a.seat - b.seat);
}
