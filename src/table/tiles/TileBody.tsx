import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { dominoImageRotationDeg } from '../board/tileRotation';
import { dominoImage } from './dominoImages';
import { tileName } from '../rules/tileName';
import type { Tile } from '../rules/types';
import { TILE_EDGE, TILE_SHADE } from './tileLight';
import { TilePicture } from './TilePicture';
import type { TileBox } from './tableTileSizes';

export interface TileLook {
  /** The first count is shown on top, or at the left of a lying tile. */
  tile: Tile;
  horizontal?: boolean;
  selected?: boolean;
  onPress?: () => void;
  /** As it is spoken, where it is drawn the other way round. */
  spokenTile?: Tile;
  /** Spoken after the name of the tile. */
  spokenState?: string;
  style?: StyleProp<ViewStyle>;
}

interface TileBodyProps extends TileLook {
  box: TileBox;
  /** Marks over the picture. */
  children?: ReactNode;
}

/** One ivory tile as it lies on the table. The light stays where it is, however the picture is turned. */
export function TileBody({
  tile,
  box,
  horizontal = false,
  selected,
  onPress,
  spokenTile = tile,
  spokenState,
  style,
  children,
}: TileBodyProps) {
  const { short, long } = box;
  const [width, height] = horizontal ? [long, short] : [short, long];
  const body = [styles.body, { width, height, borderRadius: short * 0.15 }];
  const label = [tileName(spokenTile), spokenState].filter(Boolean).join(', ');
  const content = (
    <>
      <TilePicture
        source={dominoImage(tile)}
        box={box}
        rotationDeg={dominoImageRotationDeg(tile, horizontal)}
      />
      {children}
    </>
  );

  if (!onPress)
    return (
      <View
        testID="tile"
        accessible
        accessibilityRole="image"
        accessibilityLabel={label}
        style={[body, style]}
      >
        {content}
      </View>
    );
  return (
    <Pressable
      testID="tile"
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ selected }}
      // What browsers know of a button.
      aria-pressed={selected}
      onPress={onPress}
      style={({ pressed }) => [body, pressed && styles.pressed, style]}
    >
      {content}
    </Pressable>
  );
}

// An edge of its own would show through a dimmed tile; a shadow is left out beneath it.
const styles = StyleSheet.create({
  body: { alignItems: 'center', justifyContent: 'center', boxShadow: [TILE_EDGE, TILE_SHADE] },
  pressed: { opacity: 0.85 },
});
