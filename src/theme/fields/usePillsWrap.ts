import { useWindowDimensions } from 'react-native';
import { hasMouse } from '../hasMouse';

const WIDE_WINDOW = 600;

/** A finger scrolls a long row of pills sideways. A mouse does not, and a wide window has room for all of them. */
export const usePillsWrap = (): boolean => useWindowDimensions().width >= WIDE_WINDOW || hasMouse;
