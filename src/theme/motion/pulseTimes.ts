export const HALF_BEAT_MS = 700;
/** Opacity between two beats. */
export const FAINTEST = 0.25;
