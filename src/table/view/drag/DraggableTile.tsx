import type { RefObject } from 'react';
import { View, type ScrollView } from 'react-native';
import type { Tile } from '../../rules/types';
import { TileHandImage } from '../tiles/TileHandImage';
import type { TileBox } from '../../tiles/tableTileSizes';
import type { DragAxis } from './dragGeometry';
import { useHeldTile } from './useHeldTile';
import { useTileGesture } from './useTileGesture';

interface DraggableTileProps {
  tile: Tile;
  box: TileBox;
  isSelected: boolean;
  canPlay: boolean;
  isDimmed: boolean;
  dragAxis?: DragAxis;
  /** The hand that holds the tile, when it scrolls sideways. */
  strip?: RefObject<ScrollView | null>;
  onPress: () => void;
}

/** A tile of the hand: a tap selects it, a way towards the table takes it along. */
export function DraggableTile({
  tile,
  box,
  isSelected,
  canPlay,
  isDimmed,
  dragAxis: axis = 'up',
  strip,
  onPress,
}: DraggableTileProps) {
  const held = useHeldTile({ tile, box, axis });
  const gesture = useTileGesture({ held, axis, isPlayable: !isDimmed, strip, onPress });
  return (
    <View {...gesture} style={[gesture.style, held.isHeld && { opacity: 0.2 }]}>
      <TileHandImage {...{ tile, box, canPlay, isDimmed, onPress }} selected={isSelected} />
    </View>
  );
}
