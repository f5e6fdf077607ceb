interface PortraitHandLayout {
  short: number;
  long: number;
  gap: number;
  tilesPerRow: number;
}

export const PORTRAIT_HAND_GAP = 8;

/** The widest one that fits. Only it keeps the frames of playable tiles apart. */
const GAPS = [14, 10, PORTRAIT_HAND_GAP];
const MIN_SHORT = 28;
const MAX_SHORT = 32;
/** The screen widths between which the largest tile grows from the least to the greatest size. */
const NARROW_SCREEN = 320;
const WIDE_SCREEN = 430;
const LONG_PER_SHORT = 1.78125;

function portraitHandFlexibleMaxShort(screenWidth: number): number {
  const share = (screenWidth - NARROW_SCREEN) / (WIDE_SCREEN - NARROW_SCREEN);
  return Math.round(MIN_SHORT + Math.min(1, Math.max(0, share)) * (MAX_SHORT - MIN_SHORT));
}

const portraitRowContentWidth = (count: number, short: number, gap: number): number =>
  count * (short + gap) - gap;

/** The largest tiles that fit in one row. A wider gap never costs size. */
function fitPortraitHandRow(
  width: number,
  count: number,
  maxShort: number,
): { short: number; gap: number } | null {
  for (let short = maxShort; short >= MIN_SHORT; short--) {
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
  const maxShort = portraitHandFlexibleMaxShort(screenWidth);
  let tilesPerRow = tileCount;
  let fit = fitPortraitHandRow(availableWidth, tilesPerRow, maxShort);
  for (let rows = 2; !fit && rows <= tileCount; rows++) {
    tilesPerRow = Math.ceil(tileCount / rows);
    fit = fitPortraitHandRow(availableWidth, tilesPerRow, maxShort);
  }
  const { short, gap } = fit ?? { short: MIN_SHORT, gap: PORTRAIT_HAND_GAP };
  return { short, long: Math.round(short * LONG_PER_SHORT), gap, tilesPerRow };
}
