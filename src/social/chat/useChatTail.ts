import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { CHAT_TAIL_SCROLL_GUARD_MS, chatIsNearEnd, chatTailPinAfterScroll } from '../model/chatScroll';
import type { ChatFeed } from './chatFeed';

/** Keeps the list at its newest message until the player scrolls away from it. */
export function useChatTail({ store, setPinned }: ChatFeed) {
  const list = useRef<ScrollView>(null);
  const scroll = useRef({ offset: 0, ignoreUntil: 0, touchedUntil: 0 });

  const jump = () => {
    const now = Date.now();
    // Under the finger, and while it flies on, the list belongs to the player.
    if (!store.getState().isPinned || now < scroll.current.touchedUntil) return;
    scroll.current.ignoreUntil = now + CHAT_TAIL_SCROLL_GUARD_MS;
    list.current?.scrollToEnd({ animated: false });
  };
  const follow = () => {
    jump();
    requestAnimationFrame(jump);
  };
  const take = () => {
    scroll.current.touchedUntil = Infinity;
  };
  const letGo = () => {
    scroll.current.touchedUntil = Date.now() + CHAT_TAIL_SCROLL_GUARD_MS;
  };

  const hearScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const { offset, ignoreUntil } = scroll.current;
    const { isPinned: pinned } = store.getState();
    const isPinned = chatTailPinAfterScroll({
      pinned,
      nearEnd: chatIsNearEnd(contentOffset.y, contentSize.height, layoutMeasurement.height),
      upwards: contentOffset.y < offset,
      now: Date.now(),
      ignoreUntil,
    });
    scroll.current.offset = contentOffset.y;
    if (isPinned !== pinned) setPinned(isPinned);
  };

  return {
    ref: list,
    onLayout: follow,
    onContentSizeChange: follow,
    onScroll: hearScroll,
    scrollEventThrottle: 100,
    onTouchStart: take,
    onTouchEnd: letGo,
    onTouchCancel: letGo,
  };
}
