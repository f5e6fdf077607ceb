import { Image, type ImageSourcePropType } from 'react-native';

/** React Native's own picture shows in its first frame only what was fetched before. */
export function fetchPictures(...pictures: ImageSourcePropType[]): void {
  for (const picture of pictures) Image.prefetch(String(picture)).catch(() => undefined);
}
