import { Image, type ImageSourcePropType } from 'react-native';
import type { TileBox } from './tableTileSizes';

export interface TilePictureProps {
  source: ImageSourcePropType | undefined;
  box: TileBox;
  rotationDeg?: number;
}

/** Without "scale" Android decodes the pictures of an updated app anew for every size in which they are drawn. */
export const TilePicture = ({ source, box: { short, long }, rotationDeg = 0 }: TilePictureProps) => (
  <Image
    source={source}
    resizeMode="stretch"
    resizeMethod="scale"
    fadeDuration={0}
    accessible={false}
    style={{ width: short, height: long, transform: [{ rotate: `${rotationDeg}deg` }] }}
  />
);
