import { useGameStore } from '../../../store/game.store';
import { useTileDragState } from './TileDragProvider';

/** The player holds a tile or has chosen one: nothing may lie over the places for it. */
export function useIsPlacingTile(): boolean {
  const isSelecting = useGameStore(({ selectedTile }) => selectedTile !== null);
  const isDragging = useTileDragState(({ session }) => session !== null);
  return isSelecting || isDragging;
}
