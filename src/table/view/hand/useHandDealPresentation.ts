import { useLayoutEffect } from 'react';
import { prefersReducedMotionSync } from '../../../theme/motion/reducedMotion';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { tableTimeout } from '../../session/tableGuards';
import { DEAL } from './handTileMotion';

const SLACK_MS = 120;

/** Whether the hand is being dealt: its tiles are then set down one after the other. */
export function useHandDealPresentation(): boolean {
  const { state } = useGameTable();
  const tileCount = useGameTableState(({ dealTileCount }) => dealTileCount);

  useLayoutEffect(() => {
    if (tileCount === 0) return undefined;
    const durationMs = DEAL.spacingMs * (tileCount - 1) + DEAL.tileMs + SLACK_MS;
    const end = tableTimeout(() => state.setState({ dealTileCount: 0 }), durationMs);
    return () => clearTimeout(end);
  }, [state, tileCount]);

  return tileCount > 0 && !prefersReducedMotionSync();
}
