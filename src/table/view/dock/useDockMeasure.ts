import { useEffect, useRef } from 'react';
import type { TilePlayState } from '../../motion/tilePlay/types';
import { useGameTable } from '../../session/GameTableProvider';
import { useTableLayout } from '../layout/TableLayoutProvider';

const isFlying = ({ localPending, flights }: TilePlayState): boolean => localPending || flights.length > 0;

/** Takes the height of the dock. While a tile flies the board keeps the room that it has. */
export function useDockMeasure(): (height: number) => void {
  const { measureDock } = useTableLayout();
  const { plays } = useGameTable().presentation;
  const isKnown = useRef(false);
  const held = useRef<number | null>(null);

  useEffect(
    () =>
      plays.subscribe(() => {
        if (held.current === null || isFlying(plays.getState())) return;
        measureDock(held.current);
        held.current = null;
      }),
    [plays, measureDock],
  );

  return (height) => {
    // The board waits for the first one.
    if (isKnown.current && isFlying(plays.getState())) held.current = height;
    else measureDock(height);
    isKnown.current = true;
  };
}
