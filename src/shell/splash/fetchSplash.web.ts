import type { ImageSourcePropType } from 'react-native';
import { FELT, GROUND, LOGO, TILES } from './splashPictures';

/** An image alone would not be asked for before the script has run. */
function fetchPicture(picture: ImageSourcePropType): HTMLImageElement {
  const href = String(picture);
  document.head.append(Object.assign(document.createElement('link'), { rel: 'preload', as: 'image', href }));
  return Object.assign(new Image(), { src: href });
}

// The first script takes the whole line, and then a second or more to run: what the splash shows comes meanwhile.
export const fetchedPictures = new Map(
  [...TILES, LOGO, FELT, GROUND].map((picture) => [picture, fetchPicture(picture)]),
);
document.fonts.forEach((font) => void font.load().catch(() => undefined));
