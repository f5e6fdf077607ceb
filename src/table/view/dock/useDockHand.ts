import type { Animated } from 'react-native';
import { useHandStateSync } from '../../session/snapshots/useHandStateSync';
import { useHandDealPresentation } from '../hand/useHandDealPresentation';
import { useTableNow } from '../TableNowProvider';
import { useShownHands, type ShownHand } from './useShownHands';

/** The hand at the foot of the table, which is dealt tile by tile. */
export function useDockHand(): { hand: ShownHand; reveals: readonly Animated.Value[] | undefined } {
  const { game } = useTableNow();
  const { dock: hand } = useShownHands();
  const reveals = useHandDealPresentation();
  useHandStateSync(game, hand.tiles.length);
  return { hand, reveals };
}
