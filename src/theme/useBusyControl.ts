import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Turns a control off while its request runs. */
export const useBusyControl = (isBusy: boolean): { ref?: RefObject<View | null>; disabled?: boolean } => ({
  disabled: isBusy,
});
