const CHAT_TAIL_THRESHOLD_PX = 90;
/** How long the list's own jump to its end is no scrolling of the player. */
export const CHAT_TAIL_SCROLL_GUARD_MS = 180;

export const chatIsNearEnd = (
  offset: number,
  contentHeight: number,
  viewportHeight: number,
  threshold = CHAT_TAIL_THRESHOLD_PX,
): boolean =>
  viewportHeight <= 0 ||
  contentHeight <= viewportHeight ||
  contentHeight - offset - viewportHeight < threshold;

interface Scroll {
  /** The list follows the newest message. */
  pinned: boolean;
  nearEnd: boolean;
  /** The list itself never moves that way: in a busy chat its jumps would hold the player fast. */
  upwards: boolean;
  now: number;
  ignoreUntil: number;
}

export const chatTailPinAfterScroll = ({ pinned, nearEnd, upwards, now, ignoreUntil }: Scroll): boolean =>
  upwards || now >= ignoreUntil ? nearEnd : pinned;
