/*
 * Draws a tile through `TileBody` in one of two fixed sizes or in a box given by the caller,
 * adding a ring for the last play and a border for a selected tile. The remaining props pass
 * through unchanged.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../theme/tokens';
import { TILE_SHADE } from './tileLight';
import type { TileBox } from './tableTileSizes';
import { TileBody, type TileLook } from './TileBody';

const TILE_VIEW_SIZES = {
  xxs: { short: 19, long: 30 },
  md: { short: 44, long: 70 },
} satisfies Record<string, TileBox>;

interface DominoTileViewProps extends TileLook {
  size?: keyof typeof TILE_VIEW_SIZES;
  /** Wins over the size. */
  box?: TileBox;
  /** Marks the tile played last. */
  glow?: boolean;
}

/** A tile beside the table, in sizes that are the same on every device. */
export const DominoTileView = ({
  size = 'md',
  box = TILE_VIEW_SIZES[size],
  glow = false,
  style,
  ...look
}: DominoTileViewProps) => (
  <TileBody {...look} box={box} style={[glow && styles.glow, style]}>
    {look.selected && <View style={[styles.selected, { borderRadius: box.short * 0.15 }]} />}
  </TileBody>
);

/**
 * The glow replaces the whole `boxShadow` of the tile body, so the shade has to be listed again.
 * The selection border ignores touches, which leaves presses to the tile beneath.
 */
const styles = StyleSheet.create({
  glow: {
    boxShadow: [
      { offsetX: 0, offsetY: 0, blurRadius: 0, spreadDistance: 2, color: colors.primaryLight },
      TILE_SHADE,
    ],
  },
  selected: {
    ...StyleSheet.absoluteFill,
    borderWidth: 2,
    borderColor: colors.primary,
    pointerEvents: 'none',
  },
});
