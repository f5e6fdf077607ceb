import { useGameStore } from '../../../store/game.store';
import { useMatchReadyUiStore } from '../../../store/matchReadyUi.store';
import type { GameTable } from '../gameTable';
import { onResultOpened } from './onResultOpened';

/** The result lies over all screens, and steps aside for the call to another table. A tournament's comes back by itself. */
export function followMatchCall(table: GameTable): () => void {
  const { state } = table;
  const stops = [
    onResultOpened(table, () => {
      if (useMatchReadyUiStore.getState().blocksOverlays) state.setState({ viewingBoard: true });
    }),
    useMatchReadyUiStore.subscribe(({ blocksOverlays }, before) => {
      if (blocksOverlays === before.blocksOverlays || !state.getState().resultOpen) return;
      const isTournament = Boolean(useGameStore.getState().gameResult?.tournamentId);
      if (blocksOverlays || isTournament) state.setState({ viewingBoard: blocksOverlays });
    }),
  ];
  return () => stops.forEach((stop) => stop());
}
