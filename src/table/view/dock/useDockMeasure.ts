import { useEffect, useRef } from 'react';
import { useTilePlayState } from '../../session/GameTableProvider';
import { useTableLayout } from '../layout/TableLayoutProvider';

/** Takes the height of the dock. While a tile flies the board keeps the room that it has. */
export function useDockMeasure(): (height: number) => void {
  const { measureDock } = useTableLayout();
  const isFlying = useTilePlayState(({ localPending, flights }) => localPending || flights.length > 0);
  const held = useRef<number | null>(null);
  useEffect(() => {
    if (isFlying || held.current === null) return;
    measureDock(held.current);
    held.current = null;
  }, [isFlying, measureDock]);
  return (height) => {
    if (isFlying) held.current = height;
    else measureDock(height);
  };
}
