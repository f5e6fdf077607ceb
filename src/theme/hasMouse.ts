import { Platform } from 'react-native';

/** It scrolls no row to the side, as a finger does. */
export const hasMouse = Platform.OS === 'web' && window.matchMedia('(pointer: fine)').matches;
