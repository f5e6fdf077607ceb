import { Platform, useWindowDimensions } from 'react-native';

const WIDE_WINDOW = 600;

const hasMouse = Platform.OS === 'web' && window.matchMedia('(pointer: fine)').matches;

/** A finger scrolls a long row of pills sideways. A mouse does not, and a wide window has room for all of them. */
export const usePillsWrap = (): boolean => useWindowDimensions().width >= WIDE_WINDOW || hasMouse;
