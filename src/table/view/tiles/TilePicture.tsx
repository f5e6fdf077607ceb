import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native';

interface TilePictureProps {
  source: ImageSourcePropType | undefined;
  style: StyleProp<ImageStyle>;
}

/** Without "scale" Android decodes the pictures of an updated app anew for every size in which they are drawn. */
export const TilePicture = ({ source, style }: TilePictureProps) => (
  <Image
    source={source}
    resizeMode="stretch"
    resizeMethod="scale"
    fadeDuration={0}
    accessible={false}
    style={style}
  />
);
