import type { ImageSourcePropType, ImageStyle } from 'react-native';

const AT_ONCE = {};

/** How the pictures come that belong together; the list stays the same one. A phone has them all. */
export const useArrival = (_pictures: readonly ImageSourcePropType[]): ImageStyle => AT_ONCE;
