import type { ViewStyle } from 'react-native';
import { OPEN_MS } from './presenceTimes';
import type { useHalfTurn as useNativeHalfTurn } from './useHalfTurn';

/** The browser turns it. What has never been turned is no layer of its own: a list may show many. */
export const useHalfTurn: typeof useNativeHalfTurn = (isTurned) => ({
  style: {
    transform: isTurned ? [{ rotate: '180deg' }] : undefined,
    transitionProperty: 'transform',
    transitionDuration: `${OPEN_MS}ms`,
  } as ViewStyle,
});
