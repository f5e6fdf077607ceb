const CHAT_TAIL_THRESHOLD_PX = 90;
/** How long the list's own jump to its end is no scrolling of the player. */
export const CHAT_TAIL_SCROLL_GUARD_MS = 180;
const CHAT_LIST_RENDER_WINDOW = 200;

export const chatIsNearEnd = (
  offset: number,
  contentHeight: number,
  viewportHeight: number,
  threshold = CHAT_TAIL_THRESHOLD_PX,
): boolean =>
  viewportHeight <= 0 ||
  contentHeight <= viewportHeight ||
  contentHeight - offset - viewportHeight < threshold;

interface TailPin {
  /** The list has been at its end once. */
  armed: boolean;
  /** It follows the newest message. */
  pinned: boolean;
  now: number;
  ignoreUntil: number;
  nearEnd: boolean;
}

export const chatTailPinAfterScroll = ({ armed, pinned, now, ignoreUntil, nearEnd }: TailPin): boolean =>
  armed && now >= ignoreUntil ? nearEnd : pinned;

export const chatShouldJumpToTail = (armed: boolean, pinned: boolean): boolean => !armed || pinned;

export const chatMaintainsVisiblePosition = (pinned: boolean): boolean => !pinned;

export const chatListInitialNumToRender = (messages: number): number =>
  Math.max(CHAT_LIST_RENDER_WINDOW, messages);
