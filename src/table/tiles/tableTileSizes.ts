import { Dimensions } from 'react-native';
import { isTablet, tileScale } from '../../theme/scale';
import { isSmallPhone } from '../view/layout/tableSize';

/** The sides of an upright tile, in px. */
export interface TileBox {
  short: number;
  long: number;
}

export type TableTileSize = 'hand' | 'sm' | 'md' | 'board';

function deviceFactor(): number {
  if (isTablet) return 0.92;
  return isSmallPhone(Dimensions.get('window')) ? 0.78 : 0.82;
}

const factor = tileScale * deviceFactor();
const scaled = (short: number, long: number): TileBox => ({
  short: Math.round(short * factor),
  long: Math.round(long * factor),
});

/** Fixed when the table's code is first loaded; a later turn of the window changes none. */
export const TABLE_TILE_SIZES: Record<TableTileSize, TileBox> = {
  hand: scaled(36, 64),
  /** For many tiles in the lying hand of a desktop browser. */
  sm: scaled(30, 54),
  md: scaled(44, 70),
  board: scaled(28, 50),
};
