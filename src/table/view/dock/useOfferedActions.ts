import { useGameStore } from '../../../store/game.store';
import { useGameTableState } from '../../session/GameTableProvider';
import { useTableNow } from '../TableNowProvider';
import { offeredActions, type TurnAction } from './offeredActions';

export function useOfferedActions(): readonly TurnAction[] {
  const now = useTableNow();
  const selected = useGameStore(({ selectedTile }) => selectedTile?.tile ?? null);
  const isMoving = useGameTableState((state) => state.isMoving);
  return offeredActions(now, selected, isMoving);
}
