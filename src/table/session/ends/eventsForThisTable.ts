import type { SeatEvent } from '../join/seatEvents';

/** Null for another player's turn, and while the reserve takes over. */
export function turnSkippedNotice(
  { userId, reserveStarted, reason }: SeatEvent,
  ownUserId: string,
): string | null {
  if (String(userId) !== ownUserId || reserveStarted === true || reason === 'time_reserve') return null;
  return 'Tempo esgotado — sua vez foi pulada';
}

export const gameEndedAppliesToScreen = (gameId: string, ended: { gameId?: unknown }): boolean =>
  !ended.gameId || String(ended.gameId) === gameId;
