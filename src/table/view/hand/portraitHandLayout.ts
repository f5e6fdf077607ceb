import { isTabletWidth } from '../../board/portraitSeatGeometry';

interface PortraitHandLayout {
  short: number;
  long: number;
  gap: number;
  tilesPerRow: number;
}

export const PORTRAIT_HAND_GAP = 8;

/** The widest one that fits. Only it keeps the frames of playable tiles apart. */
const GAPS = [14, 10, PORTRAIT_HAND_GAP];
const PHONE = { minShort: 28, maxShort: 32 };
/** Never smaller than the tiles on the table, which are 41 wide there. */
const TABLET = { minShort: 42, maxShort: 53 };
/** The screen widths between which a phone's largest tile grows from the least to the greatest size. */
const NARROW_SCREEN = 320;
const WIDE_SCREEN = 430;
const LONG_PER_SHORT = 1.78125;

function tileSizesOn(screenWidth: number): typeof PHONE {
  if (isTabletWidth(screenWidth)) return TABLET;
  const { minShort, maxShort } = PHONE;
  const share = (screenWidth - NARROW_SCREEN) / (WIDE_SCREEN - NARROW_SCREEN);
  const grown = Math.min(1, Math.max(0, share)) * (maxShort - minShort);
  return { minShort, maxShort: Math.round(minShort + grown) };
}

const portraitRowContentWidth = (count: number, short: number, gap: number): number =>
  count * (short + gap) - gap;

/** The largest tiles that fit in one row. A wider gap never costs size. */
function fitPortraitHandRow(
  width: number,
  count: number,
  { minShort, maxShort }: typeof PHONE,
): { short: number; gap: number } | null {
  for (let short = maxShort; short >= minShort; short--) {
    const gap = GAPS.find((wanted) => portraitRowContentWidth(count, short, wanted) <= width);
    if (gap !== undefined) return { short, gap };
  }
  return null;
}

/** Few rows count for more than large tiles. */
export function layoutPortraitHand(
  availableWidth: number,
  tileCount: number,
  screenWidth: number,
): PortraitHandLayout {
  const sizes = tileSizesOn(screenWidth);
  let tilesPerRow = tileCount;
  let fit = fitPortraitHandRow(availableWidth, tilesPerRow, sizes);
  for (let rows = 2; !fit && rows <= tileCount; rows++) {
    tilesPerRow = Math.ceil(tileCount / rows);
    fit = fitPortraitHandRow(availableWidth, tilesPerRow, sizes);
  }
  const { short, gap } = fit ?? { short: sizes.minShort, gap: PORTRAIT_HAND_GAP };
  return { short, long: Math.round(short * LONG_PER_SHORT), gap, tilesPerRow };
}
