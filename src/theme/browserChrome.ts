/** What the browser's own bars take from the page, in px. */
export interface ChromeInsets {
  top: number;
  bottom: number;
}

export const NO_CHROME: ChromeInsets = { top: 0, bottom: 0 };

/** Smaller overlaps are rounding and rubber-band scrolling. */
export const CHROME_OVERLAP_SLOP_PX = 16;
/** A viewport below this is one that the browser has not laid out yet. */
const MIN_TRUSTED_VISUAL_HEIGHT_PX = 80;
const MAX_CHROME_PAD_RATIO = 0.65;
const STUCK_KEYBOARD_BOTTOM_PX = 80;
/** From here on the overlap is a keyboard, which already covers the safe area. */
export const KEYBOARD_BOTTOM_PX = 120;

const atLeastZero = (value: number) => Math.max(0, value);

export function measureBrowserChromeInsets(
  layoutHeight: number,
  viewport: { offsetTop: number; height: number } | null | undefined,
): ChromeInsets {
  if (!viewport || !Number.isFinite(layoutHeight) || layoutHeight <= 0) return NO_CHROME;
  if (!Number.isFinite(viewport.height) || viewport.height < MIN_TRUSTED_VISUAL_HEIGHT_PX) return NO_CHROME;

  const cap = Math.floor(layoutHeight * MAX_CHROME_PAD_RATIO);
  const overlap = (size: number) => {
    const rounded = Math.round(size);
    return rounded <= CHROME_OVERLAP_SLOP_PX ? 0 : Math.min(rounded, cap);
  };
  return {
    top: overlap(viewport.offsetTop),
    bottom: overlap(layoutHeight - (viewport.offsetTop + viewport.height)),
  };
}

/** Some browsers keep the gap of a keyboard that has closed; the last overlap without one stands in for it. */
export function settleBrowserChromeBottom(overlap: {
  measuredBottom: number;
  restingBottom: number;
  keyboardOpen?: boolean;
}): { bottom: number; restingBottom: number } {
  const measured = atLeastZero(overlap.measuredBottom);
  const resting = atLeastZero(overlap.restingBottom);
  if (overlap.keyboardOpen === true) return { bottom: measured, restingBottom: resting };
  if (overlap.keyboardOpen === false && measured > resting + STUCK_KEYBOARD_BOTTOM_PX)
    return { bottom: resting, restingBottom: resting };
  return { bottom: measured, restingBottom: measured };
}

/** A live table uses the whole window. */
export const shellChromePadding = (
  route: string | null | undefined,
  insets: ChromeInsets,
): { paddingTop: number; paddingBottom: number } =>
  route === 'Game'
    ? { paddingTop: 0, paddingBottom: 0 }
    : { paddingTop: atLeastZero(insets.top), paddingBottom: atLeastZero(insets.bottom) };
