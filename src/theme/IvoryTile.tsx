import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { EdgedFace, type Face } from './EdgedFace';
import { GrowingTexts } from './Text';
import { ivory } from './tokens';

/** Lit from the upper left, as a tile that lies there. */
export const ivoryFace: Omit<Face, 'edgeBelow'> = {
  colors: ivory.face,
  locations: [0, 0.65, 1],
  start: { x: 0.25, y: 0 },
  end: { x: 0.75, y: 1 },
  edge: ivory.edge,
};

interface IvoryTileProps {
  edgeRight?: number;
  edgeBelow?: number;
  /** Needs a `borderRadius`. */
  style: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** What is played, chosen or paid for lies on one of these. It keeps its size, and so do the letters on it. */
export const IvoryTile = ({ edgeRight = 0, edgeBelow = 2, style, children }: IvoryTileProps) => (
  <View style={[styles.tile, style]}>
    <EdgedFace
      face={{ ...ivoryFace, edgeRight, edgeBelow }}
      borderRadius={StyleSheet.flatten(style)?.borderRadius}
    />
    <GrowingTexts value={false}>{children}</GrowingTexts>
  </View>
);

// The face lies behind everything in the tile; without an order of its own it would lie behind the tile's surroundings.
const styles = StyleSheet.create({ tile: { zIndex: 0 } });
