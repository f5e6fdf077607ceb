import { isTablet } from '../../../theme/scale';
import { isTabletWidth } from '../../board/portraitSeatGeometry';

const SMALL_PHONE_WIDTH = 390;

export const isSmallPhone = ({ width, height }: { width: number; height: number }): boolean =>
  !isTablet && Math.min(width, height) < SMALL_PHONE_WIDTH;

/** There the hand and the seats take what the board leaves. */
export const isLowScreen = (height: number): boolean => height < 640;

/** An upright one, on which the six tiles of a deal just fit in one row. */
export const isNarrowScreen = (width: number): boolean => width < 340;

/** A lying one, on which hand, scoreboard and buttons come close to one another. */
export const isShortTable = ({ width }: { width: number }): boolean => width < 640;

/** A tablet's hand has larger tiles, and they lie in one row there, too. */
export const uprightTableMaxWidth = (screenWidth: number): number => (isTabletWidth(screenWidth) ? 560 : 480);

const BAR_HEIGHT = isTablet ? 74 : 48;

/** Below the bar with the score. */
export const uprightTableTop = (topInset: number): number => Math.max(BAR_HEIGHT + 4, topInset + BAR_HEIGHT);

interface Screen {
  width: number;
  height: number;
  topInset: number;
}

/** How high the table may be, with room for the bars, the hand and the seats around it. */
export function targetTableHeight({ width, height, topInset }: Screen): number {
  if (height > width) {
    const reserved = isTablet ? 220 : isSmallPhone({ width, height }) ? 150 : 170;
    const available = Math.max(160, height - reserved - topInset - 58);
    return Math.min(available, Math.max(220, Math.round(0.98 * available)));
  }
  const available = Math.max(160, height - (isTablet ? 150 : 78));
  const byWidth = isTablet ? Math.min(0.78 * width, 1400) / 1.45 : Math.min(0.94 * width, 980) / 1.5;
  return Math.min(Math.round(byWidth), available);
}
