import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TileFxId } from '../rules/tileFx';
import { TILE_FX } from './tileFxCatalog';
import { TileFxMotionLayer } from './TileFxMotionLayer';

interface TileFxTrailProps {
  effect: TileFxId;
  /** Of the flight. */
  ms: number;
  /** Where the tile flies, in degrees. */
  heading: number;
  /** Across, in px. */
  size: number;
}

/** What a tile in the air draws behind it, around the middle of the view in which it stands. */
export const TileFxTrail = memo(function TileFxTrail({ effect, ms, heading, size }: TileFxTrailProps) {
  const { trail } = TILE_FX[effect];
  if (trail.length === 0) return null;
  return (
    <View
      style={[
        styles.trail,
        { width: size, height: size, margin: -size / 2, transform: [{ rotate: `${heading}deg` }] },
      ]}
    >
      {trail.map((layer, index) => (
        <TileFxMotionLayer key={index} layer={layer} ms={ms} isSlowing />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({ trail: { position: 'absolute', left: '50%', top: '50%' } });
