import { useHandStateSync } from '../../session/snapshots/useHandStateSync';
import { useHandDealPresentation } from '../hand/useHandDealPresentation';
import { useTableNow } from '../TableNowProvider';
import { useShownHands, type ShownHand } from './useShownHands';

/** The hand at the foot of the table, which is dealt tile by tile. */
export function useDockHand(): { hand: ShownHand; isDealt: boolean } {
  const { game } = useTableNow();
  const { dock: hand } = useShownHands();
  const isDealt = useHandDealPresentation();
  useHandStateSync(game, hand.tiles.length);
  return { hand, isDealt };
}
