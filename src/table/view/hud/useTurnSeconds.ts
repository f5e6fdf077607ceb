import { useGameTableState } from '../../session/GameTableProvider';

/** Draws its owner anew with every second, so only a badge should call it. */
export const useTurnSeconds = (): number => useGameTableState(({ turnSeconds }) => turnSeconds);
