import type { BoxShadowValue } from 'react-native';
import { ivory, shadows } from '../../theme/tokens';

const { shadowOffset, shadowOpacity, shadowRadius } = shadows.tile;

/** The side of a tile that shows below and to the right of its face. */
export const TILE_EDGE = { offsetX: 1, offsetY: 2, color: ivory.edge } satisfies BoxShadowValue;

export const TILE_SHADE = {
  offsetX: shadowOffset.width,
  offsetY: shadowOffset.height,
  blurRadius: shadowRadius,
  color: `rgba(0,0,0,${shadowOpacity})`,
} satisfies BoxShadowValue;
