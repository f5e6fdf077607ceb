import type { ReactNode } from 'react';
import {
  Pressable,
  StyleSheet,
  View,
  type BoxShadowValue,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { ivory, shadows } from '../../../theme/tokens';
import { dominoImageRotationDeg } from '../../board/tileRotation';
import { dominoImage } from '../../dominoImages';
import type { Tile } from '../../rules/types';
import { TilePicture } from './TilePicture';
import type { TileBox } from './tableTileSizes';

export interface TileLook {
  /** The first count is shown on top, or at the left of a lying tile. */
  tile: Tile;
  horizontal?: boolean;
  selected?: boolean;
  onPress?: () => void;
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
  spokenState,
  style,
  children,
}: TileBodyProps) {
  const { short, long } = box;
  const [width, height] = horizontal ? [long, short] : [short, long];
  const body = [styles.body, { width, height, borderRadius: short * 0.15 }];
  const label = [`Peça ${tile[0]} e ${tile[1]}`, spokenState].filter(Boolean).join(', ');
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
      <View accessible accessibilityRole="image" accessibilityLabel={label} style={[body, style]}>
        {content}
      </View>
    );
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-selected={selected}
      onPress={onPress}
      style={({ pressed }) => [body, pressed && styles.pressed, style]}
    >
      {content}
    </Pressable>
  );
}

const { shadowOffset, shadowOpacity, shadowRadius } = shadows.tile;

// A view of its own would show through a dimmed tile; a shadow is left out beneath it.
const EDGE: BoxShadowValue = { offsetX: 1, offsetY: 2, color: ivory.edge };
const SHADE: BoxShadowValue = {
  offsetX: shadowOffset.width,
  offsetY: shadowOffset.height,
  blurRadius: shadowRadius,
  color: `rgba(0,0,0,${shadowOpacity})`,
};

const styles = StyleSheet.create({
  body: { alignItems: 'center', justifyContent: 'center', boxShadow: [EDGE, SHADE] },
  pressed: { opacity: 0.85 },
});
