import { ffaLayoutOpponents } from '../../rules/ffaSeats';
import type { GamePlayer } from '../../rules/types';
import type { TableNow } from '../TableNowProvider';

export type SeatPlace = 'top' | 'left' | 'right';

/** Who sits around the table, as the viewer sees it. The viewer's own seat is below, in the dock. */
export function placeSeats({
  game: { players },
  own,
  isFourPlayer,
  duo,
}: TableNow): Partial<Record<SeatPlace, GamePlayer>> {
  if (duo)
    return { top: players[duo.topIndex], left: players[duo.leftIndex], right: players[duo.rightIndex] };
  if (isFourPlayer) return ffaLayoutOpponents(players, own.userId, own.player?.seat ?? 0);
  return { top: players.find(({ userId }) => userId !== own.userId) };
}
