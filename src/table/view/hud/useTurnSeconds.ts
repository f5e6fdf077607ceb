import { useDeferredValue } from 'react';
import { useGameTableState } from '../../session/GameTableProvider';

/**
 * Draws its owner anew with every second, so only a badge should call it. Follows together with the seats: the time of a
 * new turn must not show at the seat that had the last one.
 */
export const useTurnSeconds = (): number =>
  useDeferredValue(useGameTableState(({ turnSeconds }) => turnSeconds));
