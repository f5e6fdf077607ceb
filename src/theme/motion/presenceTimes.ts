/** What comes in does so within this time. */
export const COME_MS = 160;

/** What comes in over something else hides it long before it has its place: no text shines through another. */
export const OPAQUE_MS = 60;
export const RISE = 8;

export const LEAVE_MS = 110;

/** What is set down in its place comes from so many px above it. */
export const SET_DOWN_FROM = 4;
export const SET_DOWN_MS = 140;

/** A card opens or closes, and what stands below makes room. */
export const OPEN_MS = 180;
