import { StyleSheet, View } from 'react-native';
import { colors } from '../../../theme/tokens';
import { TABLE_TILE_SIZES, type TableTileSize, type TileBox } from '../../tiles/tableTileSizes';
import { TileBody, type TileLook } from '../../tiles/TileBody';

export interface DominoTileProps extends TileLook {
  size?: TableTileSize;
  /** Wins over the size. */
  box?: TileBox;
  tileScale?: number;
}

/** A tile of the table itself, in sizes that follow the device. */
export function DominoTile({
  size = 'md',
  box = TABLE_TILE_SIZES[size],
  tileScale = 1,
  ...look
}: DominoTileProps) {
  const short = Math.round(box.short * tileScale);
  const long = Math.round(box.long * tileScale);
  return (
    <TileBody {...look} box={{ short, long }}>
      {look.selected && <View style={styles.selected} />}
    </TileBody>
  );
}

const styles = StyleSheet.create({
  selected: {
    position: 'absolute',
    inset: 2,
    borderWidth: 2,
    borderRadius: 4,
    borderColor: colors.primary,
    pointerEvents: 'none',
  },
});
