import type { ImageSourcePropType } from 'react-native';
import type { Tile } from '../rules/types';

/** Each stands upright with the smaller count on top; a blank half is always the lower one. */
export const DOMINO_IMAGES: Readonly<Record<string, ImageSourcePropType>> = {
  '6,6': require('../../../assets/tiles/6-6.png'),
  '6,5': require('../../../assets/tiles/6-5.png'),
  '6,4': require('../../../assets/tiles/6-4.png'),
  '6,3': require('../../../assets/tiles/6-3.png'),
  '6,2': require('../../../assets/tiles/6-2.png'),
  '6,1': require('../../../assets/tiles/6-1.png'),
  '6,0': require('../../../assets/tiles/6-0.png'),
  '5,5': require('../../../assets/tiles/5-5.png'),
  '5,4': require('../../../assets/tiles/5-4.png'),
  '5,3': require('../../../assets/tiles/5-3.png'),
  '5,2': require('../../../assets/tiles/5-2.png'),
  '5,1': require('../../../assets/tiles/5-1.png'),
  '5,0': require('../../../assets/tiles/5-0.png'),
  '4,4': require('../../../assets/tiles/4-4.png'),
  '4,3': require('../../../assets/tiles/4-3.png'),
  '4,2': require('../../../assets/tiles/4-2.png'),
  '4,1': require('../../../assets/tiles/4-1.png'),
  '4,0': require('../../../assets/tiles/4-0.png'),
  '3,3': require('../../../assets/tiles/3-3.png'),
  '3,2': require('../../../assets/tiles/3-2.png'),
  '3,1': require('../../../assets/tiles/3-1.png'),
  '3,0': require('../../../assets/tiles/3-0.png'),
  '2,2': require('../../../assets/tiles/2-2.png'),
  '2,1': require('../../../assets/tiles/2-1.png'),
  '2,0': require('../../../assets/tiles/2-0.png'),
  '1,1': require('../../../assets/tiles/1-1.png'),
  '1,0': require('../../../assets/tiles/1-0.png'),
  '0,0': require('../../../assets/tiles/0-0.png'),
};

/** Undefined for counts that no tile has. */
export const dominoImage = ([a, b]: Tile): ImageSourcePropType | undefined =>
  DOMINO_IMAGES[`${Math.max(a, b)},${Math.min(a, b)}`];
