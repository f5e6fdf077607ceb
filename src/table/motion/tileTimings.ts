/** A refused tile flies back to the hand. */
export const TILE_RETURN_MS = 180;

/** A tile that has landed shrinks from this scale to its size. */
export const TILE_SETTLE_MS = 65;
export const TILE_SETTLE_SCALE = 1.025;

/** The tile that wins the round swells to this scale and back. */
export const WINNING_SCALE = 1.07;
/** Its share of the time in which it grows. */
export const WINNING_SWELL = 0.45;

/** The others stand back meanwhile. */
export const ASIDE_OPACITY = 0.6;
export const ASIDE_MS = 160;

/** Tiles on the board slide to where a new layout puts them. */
export const LAYOUT_SHIFT_MS = 160;

export const HAND_SELECT_MS = 110;
export const TURN_HALO_MS = 140;

/** How tiles slow towards their place, in the words of a browser. */
export const SLOWING_CSS = 'cubic-bezier(0.333, 1, 0.667, 1)';
