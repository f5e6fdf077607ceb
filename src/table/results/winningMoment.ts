import { useGameStore } from '../../store/game.store';
import { BATIDA_PHASE_MS, remainingPresentationMs } from '../motion/roundPacing';

/** How long the tile that has just won the round stays in the light. */
export function winningMomentLeftMs(): number {
  const { roundBanner, serverOffsetMs } = useGameStore.getState();
  if (!roundBanner) return 0;
  const endsAt = roundBanner.presentationStartedAt + BATIDA_PHASE_MS.impact;
  return remainingPresentationMs(endsAt, Date.now(), serverOffsetMs);
}
