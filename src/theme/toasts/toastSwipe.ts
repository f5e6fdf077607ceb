interface Drag {
  /** Travel since the touch, in pixels. */
  dx: number;
  dy: number;
  /** Pixels a millisecond. */
  vx: number;
}

const SWIPE_START_PX = 8;
const SWIPE_AWAY_PX = 80;
const SWIPE_AWAY_SPEED = 0.8;
const OFF_SCREEN_PX = 400;

export const startsToastSwipe = ({ dx, dy }: Omit<Drag, 'vx'>): boolean =>
  Math.abs(dx) > SWIPE_START_PX && Math.abs(dx) > Math.abs(dy);

/** Where a released toast slides to, or 0 when it stays. */
export function toastSwipeTarget({ dx, vx }: Omit<Drag, 'dy'>): number {
  if (Math.abs(dx) <= SWIPE_AWAY_PX && Math.abs(vx) <= SWIPE_AWAY_SPEED) return 0;
  return dx > 0 ? OFF_SCREEN_PX : -OFF_SCREEN_PX;
}
