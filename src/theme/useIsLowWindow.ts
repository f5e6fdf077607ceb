import { useWindowDimensions } from 'react-native';

/** On a phone that lies, what stands one below the other elsewhere stands side by side, or scrolls. */
const LYING_PHONE = 480;

export const useIsLowWindow = (below = LYING_PHONE): boolean => useWindowDimensions().height < below;
