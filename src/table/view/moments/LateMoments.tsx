import { lazy, Suspense, type ComponentType } from 'react';
import { viewCapture } from '../../../platform/viewCapture';
import { useGameStore } from '../../../store/game.store';
import { loadOnce } from '../../../utils/loadOnce';

const loadMoments = loadOnce(() => import('./TableMoments'));

/** Without its script the table only lacks the moments. */
const TableMoments = lazy(async (): Promise<{ default: ComponentType }> => {
  const part = await loadMoments().catch(() => null);
  return { default: part?.TableMoments ?? (() => null) };
});

/** Nobody waits for moments: they come after the table, and where no pictures can be taken, after the match. */
export function LateMoments() {
  const isOver = useGameStore(({ gameResult }) => gameResult !== null);
  return (
    (viewCapture || isOver) && (
      <Suspense fallback={null}>
        <TableMoments />
      </Suspense>
    )
  );
}
