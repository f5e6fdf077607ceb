import type { RefObject } from 'react';
import type { View } from 'react-native';

/** On the phone a screen reader finds its own way. */
export const usePlayByKeys = (_actions: RefObject<View | null>, _isPlacing: boolean): void => undefined;
