import { Image, type ImageProps } from 'react-native';

/** In a browser only the default source is there in the first frame, and with the first text. */
export const SplashPicture = (image: ImageProps) => (
  <Image defaultSource={image.source as number} accessible={false} {...image} />
);
