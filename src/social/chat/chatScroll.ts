const CHAT_TAIL_THRESHOLD_PX = 90;

export const chatIsNearEnd = (
  offset: number,
  contentHeight: number,
  viewportHeight: number,
  threshold = CHAT_TAIL_THRESHOLD_PX,
): boolean =>
  viewportHeight <= 0 ||
  contentHeight <= viewportHeight ||
  contentHeight - offset - viewportHeight < threshold;
