import { useWindowDimensions } from 'react-native';

/** Small phones: three mode tabs, or a stake beside its button, only just fit. */
export const useIsNarrowWindow = (): boolean => useWindowDimensions().width < 350;
