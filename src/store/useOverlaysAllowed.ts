import { useGameStore } from './game.store';
import { useMatchReadyUiStore } from './matchReadyUi.store';

/** Nothing lies over a match that asks for its player. What is hidden for it keeps its state and comes back. */
export function useOverlaysAllowed(): boolean {
  const hasProposal = useGameStore((state) => state.matchProposal !== null);
  const isCalled = useMatchReadyUiStore((state) => state.blocksOverlays);
  return !hasProposal && !isCalled;
}
