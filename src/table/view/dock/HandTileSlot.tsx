import { memo, useCallback, useDeferredValue, useMemo, type RefObject } from 'react';
import { Pressable, View, type ScrollView } from 'react-native';
import { shallow } from 'zustand/shallow';
import { useGameStore } from '../../../store/game.store';
import { canonicalTileKey } from '../../board/tileKeys';
import { tileKey } from '../../rules/legalPlays';
import type { Tile } from '../../rules/types';
import { useGameTable, useGameTableState, useTilePlayState } from '../../session/GameTableProvider';
import { DraggableTile } from '../drag/DraggableTile';
import type { DragAxis } from '../drag/dragGeometry';
import { handleTileSelect } from '../drag/tileSelection';
import { AnimatedHandTile } from '../hand/AnimatedHandTile';
import { handTileLook } from './handTileLook';
import type { HeldTile } from './useShownHands';

interface HandTileSlotProps extends HeldTile {
  roundKey: string;
  short: number;
  long: number;
  gap: number;
  axis: DragAxis;
  hasTurn: boolean;
  strip?: RefObject<ScrollView | null>;
  dealtAfterMs?: number;
}

const isSameTile = (tile: Tile, other: Tile | null | undefined): boolean =>
  other ? canonicalTileKey(tile) === canonicalTileKey(other) : false;

function HandTile(slot: HandTileSlotProps) {
  const { roundKey, tile, canPlay, short, long, gap, axis, hasTurn, strip, dealtAfterMs } = slot;
  const [first, second] = tile;
  const table = useGameTable();
  const isSelected = useGameStore(({ selectedTile }) => isSameTile(tile, selectedTile?.tile));
  const isMoving = useGameTableState((state) => canPlay && state.isMoving);
  const isFlying = useTilePlayState(({ hiddenHandKeys }) => hiddenHandKeys.has(roundKey));
  const look = useMemo(
    () => ({ isPlayable: canPlay, ...handTileLook({ hasTurn, canPlay, isSelected, isMoving }) }),
    [hasTurn, canPlay, isSelected, isMoving],
  );
  // With the turn all tiles change, and a new state is drawn on the board first.
  const { isPlayable, isDimmed, isLifted, isGlowing } = useDeferredValue(look);
  const select = useCallback(() => handleTileSelect(table, [first, second]), [table, first, second]);
  // A tile that only rises or sinks keeps its face.
  const face = useMemo(
    () => (
      <View ref={table.views.handTiles.refOf(roundKey)} collapsable={false}>
        <DraggableTile
          tile={[first, second]}
          box={{ short, long }}
          isSelected={isSelected}
          canPlay={isPlayable}
          isDimmed={isDimmed}
          dragAxis={axis}
          strip={strip}
          onPress={select}
        />
      </View>
    ),
    [table, roundKey, first, second, short, long, isSelected, isPlayable, isDimmed, axis, strip, select],
  );

  return useMemo(
    () => (
      // Half of the gap to each neighbour belongs to the tile.
      <Pressable accessible={false} tabIndex={-1} onPress={select} style={{ paddingHorizontal: gap / 2 }}>
        <AnimatedHandTile
          isLifted={isLifted}
          isGlowing={isGlowing}
          isHidden={isFlying}
          dealtAfterMs={dealtAfterMs}
        >
          {face}
        </AnimatedHandTile>
      </Pressable>
    ),
    [select, gap, isLifted, isGlowing, isFlying, dealtAfterMs, face],
  );
}

/** One tile of the viewer's hand. Each state of the table brings the same tiles in new records. */
export const HandTileSlot = memo(
  HandTile,
  ({ tile: before, ...slotBefore }, { tile: now, ...slotNow }) =>
    tileKey(before) === tileKey(now) && shallow(slotBefore, slotNow),
);
HandTileSlot.displayName = 'HandTileSlot';
