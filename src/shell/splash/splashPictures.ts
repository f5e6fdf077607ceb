import type { ImageSourcePropType } from 'react-native';

type Picture = ImageSourcePropType;

export const GROUND: Picture = require('../../../assets/images/login-bg.jpg');
export const FELT: Picture = require('../../../assets/images/table-felt.jpg');
export const LOGO: Picture = require('../../../assets/images/logo-wide.png');
export const TILES: readonly [Picture, Picture, Picture] = [
  require('../../../assets/tiles/6-6.png'),
  require('../../../assets/tiles/4-4.png'),
  require('../../../assets/tiles/5-3.png'),
];
