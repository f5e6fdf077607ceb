import { useDeferredValue } from 'react';
import { sharedOwnReserveSeconds } from '../../session/clock/timeReserve';
import { useGameTableState } from '../../session/GameTableProvider';
import { SeatReserveTimeBadge } from '../hud/SeatReserveTimeBadge';
import { useTableNow } from '../TableNowProvider';

/** The clock of the turn counts the reserve down while it is being spent. */
export function OwnReserveBadge({ isLarge }: { isLarge?: boolean }) {
  const { game, own } = useTableNow();
  const stored = sharedOwnReserveSeconds(game.players, own.userId);
  const isSpending = own.isMyTurn && game.turnClockPhase === 'reserve';
  const seconds = useDeferredValue(
    useGameTableState(({ turnSeconds }) => (isSpending && stored !== null ? turnSeconds : stored)),
  );
  return <SeatReserveTimeBadge seconds={seconds} consuming={isSpending} isLarge={isLarge} />;
}
