import type { ImageSourcePropType } from 'react-native';

/** Has packaged pictures at hand before they are shown. The phone always has. */
export const fetchPictures = (..._pictures: ImageSourcePropType[]): void => undefined;
