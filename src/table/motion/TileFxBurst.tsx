/*
 * Plays the impact layers of an effect together, in a square around the middle of the tile's rect.
 * The id is part of each layer's key, so a new id mounts them afresh and their motion begins
 * again.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { centeredRect, rectCenter } from '../board/rects';
import { TILE_FX, tileFxSize } from './tileFxCatalog';
import { TileFxMotionLayer } from './TileFxMotionLayer';
import type { TileImpact } from './tilePlay/types';

interface TileFxBurstProps {
  /** A new id plays it again. */
  impact: Pick<TileImpact, 'id' | 'effect' | 'rect'>;
  /**
   * Called by the first layer alone, so once for an impact and not once for each layer. An effect
   * therefore needs at least one impact layer to be reported as done. Keep the function stable, or
   * memo cannot spare a render.
   */
  onDone: (id: number) => void;
}

/** What a tile sets off where it comes to rest. */
export const TileFxBurst = memo(function TileFxBurst({ impact, onDone }: TileFxBurstProps) {
  const { id, effect, rect } = impact;
  const { impact: layers, ms } = TILE_FX[effect];
  const size = tileFxSize(rect.width, rect.height);
  const { x: left, y: top, width, height } = centeredRect(rectCenter(rect), size, size);
  return (
    <View aria-hidden style={[styles.burst, { left, top, width, height }]}>
      {layers.map((layer, index) => (
        <TileFxMotionLayer
          key={`${id} ${index}`}
          layer={layer}
          ms={ms}
          onDone={index === 0 ? () => onDone(id) : undefined}
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({ burst: { position: 'absolute', pointerEvents: 'none' } });
