import { portraitTopHandReserve } from '../../board/portraitSeatGeometry';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { uprightTableTop } from '../layout/tableSize';
import { useTableNow } from '../TableNowProvider';

const BELOW_BAR = 72;
const BELOW_LYING_HAND = 84;

/** Where an offer stands: below the score, and below the viewer's second hand at a duo table. */
export function useOfferTop(): number {
  const { duo } = useTableNow();
  const { isPortrait, topInset, width, height } = useTableLayout();
  const tableTop = uprightTableTop(topInset);
  if (!duo) return Math.max(BELOW_BAR, tableTop);
  return isPortrait ? tableTop + portraitTopHandReserve(Math.min(width, height)) : BELOW_LYING_HAND;
}
