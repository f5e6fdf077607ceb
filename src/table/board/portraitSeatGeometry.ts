const SMALL_PHONE_BELOW = 390;
const TABLET_FROM = 768;
const GAP_BELOW_SEAT = 8;
/** A side seat, with the room between it and the rim. */
const SIDE_SEAT_WIDTH = 66;
const BESIDE_SIDE_SEAT = 12;

export const isTabletWidth = (shortSide: number): boolean => shortSide >= TABLET_FROM;

/** How much larger a seat is drawn than on a phone. */
export const portraitSeatScale = (shortSide: number): number => (isTabletWidth(shortSide) ? 1.5 : 1);

export const isSmallPhoneWidth = (shortSide: number): boolean => shortSide < SMALL_PHONE_BELOW;

export const portraitTableAvatarSize = (shortSide: number): number =>
  isSmallPhoneWidth(shortSide) ? 36 : 40;

/** Where the seat across the table stands on the felt. */
export const portraitPartnerOverlayStyle = (shortSide: number): { top: number } => ({
  top: Math.round(22 + Math.max(0, shortSide - 375) * 0.05),
});

/** A second hand across the table, with room for the clock and the reserve beside it. */
export const portraitTopHandHeight = (shortSide: number): number =>
  (portraitTableAvatarSize(shortSide) + 79) * portraitSeatScale(shortSide);

export const portraitTopHandReserve = (shortSide: number): number =>
  portraitPartnerOverlayStyle(shortSide).top + portraitTopHandHeight(shortSide) + GAP_BELOW_SEAT;

/** The height at the top of the felt that belongs to the seat across: avatar, name, role and tile count. */
export function portraitPartnerReserve(shortSide: number): number {
  const nameHeight = isSmallPhoneWidth(shortSide) ? 12 : 13;
  const seatHeight = portraitTableAvatarSize(shortSide) + 2 + nameHeight + 11 + 16;
  const drawnHeight = seatHeight * portraitSeatScale(shortSide);
  return portraitPartnerOverlayStyle(shortSide).top + drawnHeight + GAP_BELOW_SEAT;
}

/** The width at each side of the felt that belongs to a seat there. */
export const portraitSideReserve = (shortSide: number): number =>
  SIDE_SEAT_WIDTH * portraitSeatScale(shortSide) + BESIDE_SIDE_SEAT;
