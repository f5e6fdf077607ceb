import { useState } from 'react';
import { useSettingsStore } from '../../../store/settings.store';
import { useReducedMotion } from '../../../theme/motion/reducedMotion';
import { TileFlightOverlay } from '../../motion/tilePlay/TileFlightOverlay';
import type { GameTable } from '../../session/gameTable';
import { useGameTable, useTilePlayState } from '../../session/GameTableProvider';
import { presentTiles, resetTilePresentation } from '../../session/tilePresentation';
import { TableVisualBoundary } from '../TableVisualBoundary';

const overlayCallbacks = (table: GameTable) => ({
  onFlightArrive: (id: number) => presentTiles(table, (plays) => plays.flightArrived(id)),
  onFlightCancel: (id: number) => presentTiles(table, (plays) => plays.flightCancelled(id)),
  onImpactDone: (id: number) => presentTiles(table, (plays) => plays.clearImpact(id)),
});

/** The tiles in the air, over everything else at the table. */
export function TileFlightLayer() {
  const table = useGameTable();
  const flights = useTilePlayState((state) => state.flights);
  const impacts = useTilePlayState((state) => state.impacts);
  const showsEffects = useSettingsStore((settings) => settings.showTilePlacementFx);
  const reducedMotion = useReducedMotion();
  const [callbacks] = useState(() => overlayCallbacks(table));
  return (
    <TableVisualBoundary onFailure={() => resetTilePresentation(table)}>
      <TileFlightOverlay
        flights={flights}
        impacts={impacts}
        containerRef={table.views.flights}
        {...callbacks}
        hideFx={reducedMotion || !showsEffects}
      />
    </TableVisualBoundary>
  );
}
